import { StyleSheet, View } from 'react-native'
import { LoadView } from '../../../components/feedback/LoadView'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { useLoad } from '../../../hooks/useLoad'
import { getCashouts } from '../../../store/cashout/cashoutOperations'
import { useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { cashoutStyles } from '../cashoutStyles'
import { PastCashoutRow } from '../shared/PastCashoutRow'
import { ReviewRow } from '../shared/ReviewRow'

/**
 * Fetches and lists the cash-outs, those under review first. The empty state shows only after the server has returned
 * an empty list.
 */
export function PreviousCashouts() {
  const cashouts = useAppSelector((state) => state.cashout.previousCashouts)
  const reviews = useAppSelector((state) => state.cashout.cashoutReviews) ?? []
  // A user who comes back from a payout with an unknown outcome looks for it here.
  const isPayoutOpen = useAppSelector((state) => state.cashout.isPayoutOpen)
  const load = useLoad(getCashouts, { refetch: isPayoutOpen ? undefined : 'never' })

  if (cashouts.length > 0 || reviews.length > 0) {
    return (
      <View style={styles.section}>
        <LoadView load={load} what="your cash outs" hasContent>
          {reviews.map((review) => (
            <ReviewRow key={review.id} review={review} />
          ))}
          {cashouts.map((cashout) => (
            <PastCashoutRow key={cashout.id} cashout={cashout} />
          ))}
        </LoadView>
      </View>
    )
  }
  return (
    <View style={styles.section}>
      <CustomText role="heading" style={styles.heading}>
        Previous Cash Outs
      </CustomText>
      <View style={[cashoutStyles.card, styles.empty]}>
        <LoadView load={{ ...load, hasLoaded: load.status === 'loaded' }} what="your cash outs" style={styles.status}>
          <View style={styles.circle}>
            <Icon name="checkmark-done" color={theme.colors.ICON_INVERSE} />
          </View>
          <CustomText style={styles.words}>No cash outs yet</CustomText>
        </LoadView>
      </View>
    </View>
  )
}

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  section: { marginTop: SPACER_4, gap: SPACER_3 },
  heading: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
  status: { minHeight: 0 },
  empty: { minHeight: 136, alignItems: 'center', justifyContent: 'center', gap: SPACER_3 },
  circle: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.colors.BG_EMPHASIS,
  },
  words: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY },
})
