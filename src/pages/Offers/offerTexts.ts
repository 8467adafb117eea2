import type { NativeOffer, NativeOfferGoal } from '../../api/records/offers'
import { countOf } from '../../utils/countOf'
import { groupedPoints } from '../../utils/points'
import { HOUR } from '../../utils/time'

export const pts = (points: number) => `${groupedPoints(points)} PTS`

export const lowerCasePts = (points: number) => `${groupedPoints(points)} pts`

/** What the offer pays now. The boosted total counts only while the boost runs. */
export const offerPoints = ({ payout, boostDetails }: NativeOffer) =>
  boostDetails?.isBoosted ? (boostDetails.boostedTotalPayout ?? payout) : payout

export const goalPoints = ({ payout, boostDetails }: NativeOfferGoal) =>
  boostDetails?.isBoosted ? (boostDetails.boostedPayout ?? payout) : payout

/** "2 days, 1 hour" or "5 hours". An end that has passed or is unknown reads "0 hours". */
export function boostTimeLeft(endsAt: string | undefined, now = Date.now()) {
  const allHours = Math.max(0, Math.floor((Date.parse(endsAt ?? '') - now) / HOUR) || 0)
  const days = Math.floor(allHours / 24)
  const hours = countOf(allHours % 24, 'hour')
  return days > 0 ? `${countOf(days, 'day')}, ${hours}` : hours
}

/** A row shows no time for a boost that has ended while its list stayed on screen. */
export const rowBoostTimeLeft = (endsAt: string | undefined, now = Date.now()) =>
  Date.parse(endsAt ?? '') < now ? undefined : boostTimeLeft(endsAt, now)

export const oneDecimal = (multiplier: number) => (Math.round(multiplier * 10) / 10).toFixed(1)

export const offerFigure = (points: number) => (points > 999 ? `${Math.round(points / 1000)}K` : String(points))

export const shortGoalName = (name: string) => (name.length > 20 ? `${name.slice(0, 18)}...` : name)

/** Its words are always plural. */
export function countdownText({
  days,
  hours,
  minutes,
  seconds,
}: Record<'days' | 'hours' | 'minutes' | 'seconds', number>) {
  if (days > 0) return `${days} days ${hours} hrs ${minutes} min`
  if (hours > 0) return `${hours} hrs ${minutes} min ${seconds} sec`
  return minutes > 0 ? `${minutes} min ${seconds} sec` : `${seconds} sec`
}

/** The first category, and the first other tag unless it is "free". */
export const cardTags = ({ category, otherTags }: NativeOffer) => [
  ...category.slice(0, 1),
  ...otherTags.slice(0, 1).filter(({ name }) => name !== 'free'),
]
