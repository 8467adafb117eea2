import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { CashoutReviewRecord } from '../../../api/records/cashout'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { taskItemStyles } from '../../../theme/taskItemStyles'
import { theme } from '../../../theme/theme'
import { groupedPoints } from '../../../utils/points'
import { PastCashoutRow } from '../../Cashout/shared/PastCashoutRow'
import { ListSection } from '../shared/ListSection'
import { ViewAll } from './ViewAll'

const SHOWN_CASHOUTS = 2

/** Every cash-out under review, then the latest that were paid. */
export function PreviousCashoutList() {
  const navigation = useNavigation()
  const press = useOnePress()
  const cashouts = useAppSelector((state) => state.cashout.previousCashouts)
  const reviews = useAppSelector((state) => state.cashout.cashoutReviews) ?? []

  function viewAll() {
    analytics.track('[Cashout] View All Cashouts')
    navigation.navigate('Cashout')
  }

  if (cashouts.length === 0 && reviews.length === 0) return null
  return (
    <ListSection title="Previous Cash Outs">
      {reviews.map((review) => (
        <ReviewRow key={review.id} review={review} />
      ))}
      {cashouts.slice(0, SHOWN_CASHOUTS).map((cashout) => (
        <PastCashoutRow key={cashout.id} cashout={cashout} dismissButtonStyle="cancel" />
      ))}
      {cashouts.length > SHOWN_CASHOUTS && <ViewAll onPress={press(viewAll)} />}
    </ListSection>
  )
}

function ReviewRow({ review }: { review: CashoutReviewRecord }) {
  const points = `${groupedPoints(review.amount)} pts`
  return (
    <View role="group" aria-label={points} style={[taskItemStyles.row, styles.card]}>
      <View>
        <CustomText style={[taskItemStyles.taskDescription, styles.points]}>{points}</CustomText>
        <CustomText style={[taskItemStyles.taskDetails, styles.details]}>{review.createdAt}</CustomText>
      </View>
      <View style={styles.status}>
        <CustomText style={styles.processing}>Processing</CustomText>
        <CustomText style={[theme.textStyles.BODY_SM, styles.details]}>under review</CustomText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { paddingLeft: 20, borderRadius: theme.BUTTON_BORDER_RADIUS, backgroundColor: theme.colors.BG_ELEVATED },
  points: { color: theme.colors.TEXT_PRIMARY },
  details: { color: theme.colors.TEXT_SECONDARY },
  status: { width: taskItemStyles.claimBtn.width, alignItems: 'center' },
  processing: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_PURPLE },
})
