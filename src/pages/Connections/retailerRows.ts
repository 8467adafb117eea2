import { linkBonusOf, type LinkBonusFacts } from '../../store/linkedAccount/linkBonus'
import type { RetailerLinkStatus } from '../../store/linkedAccount/linkedRetailer'
import { RETAILER_ORDER } from '../../utils/retailers/retailers'

const FIRST_STATUSES: (RetailerLinkStatus | undefined)[] = ['ERROR', 'LINKED', 'LOADING']

const rankIn = <Entry>(order: readonly Entry[], entry: Entry) =>
  order.includes(entry) ? order.indexOf(entry) : order.length

/** Broken retailers first, then linked ones. Within a status the usual order holds, and other keys follow by name. */
export const sortByStatus = (keys: string[], statusOf: (key: string) => RetailerLinkStatus | undefined) =>
  [...keys].sort(
    (a, b) =>
      rankIn(FIRST_STATUSES, statusOf(a)) - rankIn(FIRST_STATUSES, statusOf(b)) ||
      rankIn(RETAILER_ORDER, a) - rankIn(RETAILER_ORDER, b) ||
      a.localeCompare(b),
  )

/** "50 pts + ", or nothing once the bonus is gone. */
export function bonusPrefix(facts: LinkBonusFacts, retailer: string) {
  const bonus = linkBonusOf(facts, retailer)
  return bonus > 0 ? `${bonus} pts + ` : ''
}
