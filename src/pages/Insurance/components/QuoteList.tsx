import { StyleSheet, View } from 'react-native'
import { CardButton } from '../../../components/cards/CardButton'
import { TaskItem } from '../../../components/cards/TaskItem'
import { LoadFailure } from '../../../components/feedback/LoadFailure'
import { Shimmer } from '../../../components/feedback/Shimmer'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { TASK_CARD_HEIGHT } from '../../../theme/taskItemStyles'
import { theme } from '../../../theme/theme'
import { savingsStyles } from '../../Savings/shared/savingsStyles'
import { useAutoInsuranceOffers } from '../insuranceHooks'
import { quoteTexts } from '../insuranceRules'
import { useOpenInsuranceOffer } from '../useOpenInsuranceOffer'

/** The quotes and ads. Those of the last successful fetch stay when a new one fails. */
export function QuoteList({ secondsText, onRetry }: { secondsText: string; onRetry: () => void }) {
  const { offers, isOffersLoading, isOffersError, hasNoOffers } = useAutoInsuranceOffers()
  const openOffer = useOpenInsuranceOffer()

  const rows = offers.map(({ adContent: ad, quoteContent: quote }, index) => {
    if (ad) {
      return (
        <Group key={index} aria-label={ad.advertiserName} style={rowStyle}>
          <CustomText numberOfLines={2} style={[savingsStyles.title, savingsStyles.main]}>
            {ad.advertiserName}
          </CustomText>
          <CardButton title="View Offer" onPress={() => openOffer(ad.clickUrl, 'ad')} />
        </Group>
      )
    }
    const { insurer, saving, price } = quoteTexts(quote)
    return (
      <TaskItem
        key={index}
        themeType="Light"
        description={insurer}
        details={saving && <CustomText style={savingsStyles.purple}>{saving}</CustomText>}
        buttonText={price}
        onPress={() => openOffer(quote?.clickUrl, 'quote')}
      />
    )
  })

  return (
    <View style={savingsStyles.list}>
      <View style={styles.heading}>
        <CustomText role="heading" style={savingsStyles.overline}>
          YOUR INSURANCE QUOTES
        </CustomText>
        <CustomText aria-live="polite" style={savingsStyles.text}>
          {isOffersLoading && secondsText ? (
            <>
              {secondsText}{' '}
              <CustomText style={savingsStyles.detail}>- Loading offers may take 20-30 seconds</CustomText>
            </>
          ) : (
            'Save on average $700/yr.'
          )}
        </CustomText>
      </View>
      {hasNoOffers && (
        <View style={savingsStyles.card}>
          {isOffersError ? (
            <LoadFailure message="We couldn't load your quotes." onRetry={onRetry} />
          ) : (
            <>
              <CustomText style={[savingsStyles.title, savingsStyles.centred]}>No offers loaded</CustomText>
              <CustomText style={[savingsStyles.detail, savingsStyles.centred]}>
                More information required to get offers
              </CustomText>
            </>
          )}
        </View>
      )}
      {isOffersLoading ? <PlaceholderRows /> : rows}
    </View>
  )
}

function PlaceholderRows() {
  return (
    <View role="progressbar" aria-label="Loading offers" style={savingsStyles.list}>
      {Array.from({ length: 5 }, (_, index) => (
        <View key={index} style={rowStyle}>
          <View style={styles.bars}>
            <Shimmer width="70%" height={14} />
            <Shimmer width="35%" height={14} />
          </View>
          <Shimmer width={98} height={40} radius={theme.SMALL_BUTTON_RADIUS} />
        </View>
      ))}
    </View>
  )
}

const { SPACER_1, SPACER_2, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  heading: { gap: SPACER_1 },
  row: { height: TASK_CARD_HEIGHT, paddingHorizontal: SPACER_5, borderRadius: theme.BUTTON_BORDER_RADIUS },
  bars: { flex: 1, gap: SPACER_2 },
})

const rowStyle = [savingsStyles.card, savingsStyles.row, styles.row]
