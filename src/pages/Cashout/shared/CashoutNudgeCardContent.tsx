import { Image, StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { Touchable } from '../../../components/buttons/Touchable'
import { PICTURES } from '../../../components/pictures/pictures'
import { CustomText } from '../../../components/text/CustomText'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useShowOfferWallsExperiment } from '../../../hooks/experiments/useShowOfferWallsExperiment'
import { useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { groupedPoints } from '../../../utils/points'
import { NativeOffersTaskItem } from '../../Offers/shared/NativeOffersTaskItem'
import { useOffersOnOpen } from '../../Offers/shared/useOffersOnOpen'
import type { OfferClick } from '../../Offers/shared/useOpenOffer'
import { useWallPress, type GameWall } from '../../Offers/shared/useWallPress'

type Props = { closeBottomSheet: () => void; isEarningsPageExperimentEnabled: boolean }

const WALLS = [
  { type: 'adjoe', name: 'Zuvi DedudIred', tile: PICTURES.ZuviDedudIred },
  { type: 'besitos', name: 'Zuvi RarozUrud', tile: PICTURES.ZuviRarozUrud },
] as const

/** What a cash-out needs, and the quickest ways there. */
export function CashoutNudgeCardContent({ closeBottomSheet, isEarningsPageExperimentEnabled: onEarningsPage }: Props) {
  const limit = useAppSelector((state) => state.cashout.cashoutLimit)
  const { isExperimentEnabled: hasGames } = useExperiment('NATIVE_OFFERS')
  const { isOfferWallsRemovalExperimentEnabled } = useShowOfferWallsExperiment()
  const openWall = useWallPress('[CashoutMargin]')
  useOffersOnOpen('[CashoutMargin] Native Offers Loaded in Cashout Nudge Card Bottom Sheet', hasGames)

  function onPress(type: GameWall) {
    closeBottomSheet()
    void openWall(type)
  }

  function onClickOffer(click: OfferClick) {
    analytics.trackWithProperties('[CashoutMargin] Native Offer Click', click)
    closeBottomSheet()
  }

  return (
    <View style={styles.content}>
      <CustomText role="heading" style={styles.title}>
        You need at least{' '}
        <CustomText style={onEarningsPage && styles.brand}>
          {groupedPoints(limit)} {onEarningsPage ? 'PTS' : 'pts'}
        </CustomText>{' '}
        (${limit / 1000}) to cash out
      </CustomText>
      <CustomText style={styles.subtitle}>
        Don't want to wait? Earn points quickly with rewarded games and cash out faster.
      </CustomText>
      {!isOfferWallsRemovalExperimentEnabled && (
        <View style={styles.walls}>
          {WALLS.map(({ type, name, tile }) => (
            <Touchable key={type} aria-label={name} onPress={() => onPress(type)} style={styles.wall}>
              <Image aria-hidden source={tile} style={styles.tile} />
            </Touchable>
          ))}
        </View>
      )}
      {hasGames && (
        <NativeOffersTaskItem type="games" maxItemCap={onEarningsPage ? 2 : 4} onClickOffer={onClickOffer} />
      )}
    </View>
  )
}

const { SPACER_2, SPACER_3, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  content: { padding: SPACER_5, paddingTop: 0, gap: SPACER_3 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY },
  brand: { color: theme.colors.TEXT_BRAND },
  subtitle: { ...theme.textStyles.BODY_LG, color: theme.colors.TEXT_SECONDARY },
  walls: { flexDirection: 'row', gap: SPACER_3, marginVertical: SPACER_2 },
  wall: { flex: 1, aspectRatio: 519 / 480, borderRadius: theme.BUTTON_BORDER_RADIUS, overflow: 'hidden' },
  tile: { width: '100%', height: '100%' },
})
