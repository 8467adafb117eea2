import type { NativeOffer, NativeOfferGoal } from '../../../api/records/offers'
import type { SupportLinks } from '../../../hooks/experiments/useSupportRedirectV2Experiment'

type Ticket = {
  offer: NativeOffer
  /** "offer" if the user came from the offer's page, "support" if from the support topics. */
  flow?: 'offer' | 'support'
  /** The unpaid goals, in the order chosen. */
  goals?: NativeOfferGoal[]
}

/** The help-desk address with the offer and its unpaid goals filled in; "" if the server sent no template. */
export function ticketLink(links: SupportLinks, { offer, flow, goals = [] }: Ticket) {
  const topic = offer.type === 'game' ? 'native_game' : 'native_offer'
  const template = links[flow === 'offer' ? topic : (`${topic}_support_flow` as const)] ?? ''
  const lastGoal = inGoalOrder(goals).at(-1)

  return template
    .replace('{offer}', encodeURIComponent(`${offer.name}(${offer.id})`))
    .replace('{offer_goals}', encodeURIComponent(goals.map((goal) => `${goal.displayName}(${goal.id})`).join(',')))
    .replace('{last_goal}', encodeURIComponent(lastGoal?.displayName ?? ''))
}

/** Goals of one number keep their order. */
export const inGoalOrder = (goals: NativeOfferGoal[]) => [...goals].sort((a, b) => a.goalNumber - b.goalNumber)
