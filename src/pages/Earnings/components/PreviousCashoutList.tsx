import { useNavigation } from '@react-navigation/native'
import { analytics } from '../../../analytics/analytics'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { PastCashoutRow } from '../../Cashout/shared/PastCashoutRow'
import { ReviewRow } from '../../Cashout/shared/ReviewRow'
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
