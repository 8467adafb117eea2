import type { NativeOffer, NativeOfferGoal } from '../../../api/records/offers'
import { countOf } from '../../../utils/countOf'
import { DAY } from '../../../utils/time'
import { goalPoints } from '../offerTexts'

/** Nothing is left to earn. */
export const isFinished = ({ goals }: NativeOffer) => goals.length > 0 && goals.every(({ completed }) => completed)

/** The line under a goal's name. Its days count from the start of the offer, which the first goal carries. */
export function goalStatus(goal: NativeOfferGoal, offer: NativeOffer, now = Date.now()) {
  if (goal.completed) return (goal.actualPayout ?? 0) > goal.payout ? 'Completed during Boost 🔥' : 'Completed'
  const days = goal.goalExpiresInDaysFromStart ?? 0
  if (days <= 0) return undefined

  const start = Date.parse(offer.goals[0]?.conversionAt ?? '')
  const daysLeft = isNaN(start) ? days : Math.floor((start + days * DAY - now) / DAY)
  if (daysLeft < 0) return 'Expired'
  if (!offer.inProgress) return `Complete in ${countOf(days, 'day')}`
  return daysLeft === 0 ? 'Less than 1 day left' : `${countOf(daysLeft, 'day')} left`
}

/** What a goal pays or has paid. `usual` is its payout without the boost. */
export function goalPayout(goal: NativeOfferGoal): { points: number; usual?: number } | undefined {
  const { payout, actualPayout, completed, boostDetails } = goal
  const points = completed ? actualPayout : goalPoints(goal)
  if (payout <= 0 || !points) return undefined
  const isBoosted = completed ? points > payout : boostDetails?.isBoosted
  return isBoosted ? { points, usual: payout } : { points }
}
