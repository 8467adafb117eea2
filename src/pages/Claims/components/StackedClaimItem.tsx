import { StyleSheet, View } from 'react-native'
import { Emoji } from '../../../components/icons/Emoji'
import { RetailerLogo } from '../../../components/pictures/RetailerLogo'
import { CustomText } from '../../../components/text/CustomText'
import { useNewClaimErrorFlowsExperiment } from '../../../hooks/experiments/useNewClaimErrorFlowsExperiment'
import { theme } from '../../../theme/theme'
import { detailLine, isWeeklyBonus, claimFigure } from '../deckRules'
import {
  ClaimFeedErrorCard,
  ClaimFeedPlaidErrorCard,
  ClaimFeedRetailerErrorCard,
} from '../errorCards/ClaimFeedErrorCard'
import { ConsolidatedConnectionErrorCard } from '../errorCards/ConsolidatedConnectionErrorCard'
import { ConsolidatedRetailerErrorCard } from '../errorCards/ConsolidatedRetailerErrorCard'
import type { StackedClaim } from '../stackedClaim'
import { getTaskEmoji } from '../taskRules'
import { useChunkSyncClaim } from '../useChunkSyncClaim'
import { deckStyles } from './deckStyles'

type Props = { claim: StackedClaim }

const LOGO_SIZE = 30

/** The face of one card of the deck. */
export function StackedClaimItem({ claim }: Props) {
  const { isConsolidated } = useNewClaimErrorFlowsExperiment()
  useChunkSyncClaim(claim)

  switch (claim.type) {
    case 'CONSOLIDATED_CONNECTION_ERROR':
      return <ConsolidatedConnectionErrorCard errors={claim.connectionErrors} errorSummary={claim.errorSummary} />
    case 'RETAILER_ERROR':
      return isConsolidated && claim.retailerIds && claim.retailerIds.length > 1 ? (
        <ConsolidatedRetailerErrorCard retailerIds={claim.retailerIds} />
      ) : (
        <ClaimFeedRetailerErrorCard retailerId={claim.retailerId} />
      )
    case 'PLAID_ERROR':
      return <ClaimFeedPlaidErrorCard plaidLink={claim.plaidLink} />
    case 'LOCATION_ACTIVATION_ERROR':
    case 'HEALTH_ERROR':
    case 'GOOGLE_FIT_ERROR':
    case 'GMAIL_ERROR':
    case 'CHATGPT_ERROR':
      return <ClaimFeedErrorCard type={claim.type} />
    default:
      return <RewardCard claim={claim} />
  }
}

function RewardCard({ claim }: Props) {
  const { title, points = 0 } = claim.displayData
  const hasThreeDigits = points >= 100 && points < 1000
  return (
    <View style={deckStyles.card}>
      <View aria-hidden style={deckStyles.badge}>
        <ClaimIcon claim={claim} />
      </View>
      <View style={deckStyles.words}>
        <CustomText numberOfLines={1} style={deckStyles.title}>
          {title}
        </CustomText>
        <CustomText numberOfLines={1} style={deckStyles.detail}>
          {detailLine(claim)}
        </CustomText>
      </View>
      <View style={styles.points}>
        <CustomText style={[styles.figure, hasThreeDigits && styles.smallFigure]}>{claimFigure(points)}</CustomText>
        <CustomText style={styles.unit}>PTS</CustomText>
      </View>
    </View>
  )
}

function ClaimIcon({ claim }: Props) {
  if (claim.type === 'RETAILER_WEEKLY_ERROR_FIX_CLAIM')
    return <RetailerLogo retailer={claim.retailerId} size={LOGO_SIZE} />
  if (claim.type !== 'STANDARD')
    return <CustomText style={deckStyles.emoji}>{claim.displayData.emoji ?? '🎯'}</CustomText>
  if (isWeeklyBonus(claim)) return <RetailerLogo retailer={claim.task.retailer ?? ''} size={LOGO_SIZE} />
  return <Emoji name={getTaskEmoji(claim.task)} style={deckStyles.emoji} />
}

const purple = { fontFamily: theme.FONT_FAMILY_MEDIUM, color: theme.ZUVI_PURPLE }

const styles = StyleSheet.create({
  points: { minWidth: 28, alignItems: 'center' },
  figure: { ...purple, fontSize: 22, lineHeight: 24 },
  smallFigure: { fontSize: 18 },
  unit: { ...purple, fontSize: 9, lineHeight: 11 },
})
