import type { NativeOffer } from '../../../api/records/offers'
import type { TaskRecord } from '../../../api/records/task'
import { wholePoints } from '../../../utils/points'

const isFromWall = ({ type }: TaskRecord) => type === 'offer_wall_adjoe' || type === 'offer_wall_besitos'

/** The text that follows "You just claimed 250 pts". */
export function claimedFor(task: TaskRecord) {
  if (isFromWall(task)) return ` for completing a goal in ${task.description}.`
  const { NativeOffer, NativeOfferGoal } = task.userNativeOfferEarning ?? {}
  const name = NativeOffer?.name ?? task.description
  return NativeOffer?.multiGoal
    ? ` for "${NativeOfferGoal?.displayName || 'completing a goal'}." in ${name}.`
    : ` for completing the ${name} offer.`
}

/** The same text after a purchase. Banks do not always know the merchant. */
export const claimedFrom = ({ Transaction }: TaskRecord) => ` from ${Transaction?.merchantName ?? ''}.`

function pointsOf({ payout, boostDetails: boost }: NativeOffer['goals'][number]) {
  if (boost?.boostMultiplier) return wholePoints(payout * boost.boostMultiplier)
  return (boost?.isBoosted && boost.boostedPayout) || payout
}

/** What the page after an offer's claim shows. `offer` is absent for a partner's wall, and when we do not hold it. */
export function describeClaimedOffer(task: TaskRecord, offers: Record<'games' | 'actions', NativeOffer[]>) {
  const earning = isFromWall(task) ? undefined : task.userNativeOfferEarning
  const list = isFromWall(task) || earning?.NativeOffer?.type === 'game' ? 'games' : 'actions'
  const offer = earning && offers[list].find(({ id }) => id === earning.NativeOfferId)

  const reached = offer?.multiGoal && earning?.NativeOffer?.multiGoal && earning.NativeOfferGoal?.goalNumber
  // The goals after it may have been reached before this one was claimed.
  const goal = reached ? offer.goals.find((goal) => goal.goalNumber > reached && !goal.completed) : undefined
  const nextGoal = goal && { name: goal.displayName, points: pointsOf(goal) }

  const heading = list === 'actions' ? 'Keep Going to Earn More' : offer ? undefined : 'Keep Playing to Earn More'
  return { list, offer, nextGoal, heading } as const
}
