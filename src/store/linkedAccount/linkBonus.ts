import type { PointsSystemMap } from '../../api/records/pointsSystem'
import { REWARDED_RETAILERS } from '../../utils/retailers/retailers'
import type { LinkedRetailer, LinkedRetailers } from './linkedRetailer'

/** The parts of the store's state that the bonus depends on. */
export type LinkBonusFacts = {
  linkedAccount: { linkedRetailers: LinkedRetailers; roverLinkedRetailers: LinkedRetailers }
  pointsSystem: { pointsSystemMap: Pick<PointsSystemMap, 'link_retailer_account'> }
}

type Options = {
  /** For a link that is about to start: it pays unless the bonus was paid. An offer promises it only to newcomers. */
  evenIfLinkedBefore?: boolean
  /** Instead of the server's usual bonus. */
  usualBonus?: number
}

/** Whether either partner's record of the retailer has the flag. */
export const eitherPartnerHas = (
  { linkedAccount }: Pick<LinkBonusFacts, 'linkedAccount'>,
  retailer: string,
  flag: keyof Pick<LinkedRetailer, 'hasEarnedLinkBonus' | 'hasEverLinked'>,
) => !!(linkedAccount.linkedRetailers[retailer]?.[flag] || linkedAccount.roverLinkedRetailers[retailer]?.[flag])

/** What linking the retailer still pays, on top of the points for each week. */
export function linkBonusOf(facts: LinkBonusFacts, retailer: string, options: Options = {}): number {
  const { evenIfLinkedBefore, usualBonus = facts.pointsSystem.pointsSystemMap.link_retailer_account } = options
  if (!REWARDED_RETAILERS.includes(retailer) || eitherPartnerHas(facts, retailer, 'hasEarnedLinkBonus')) return 0
  if (!evenIfLinkedBefore && eitherPartnerHas(facts, retailer, 'hasEverLinked')) return 0
  return retailer === 'amazon' ? 2 * usualBonus : usualBonus
}
