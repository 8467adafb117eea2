import type { PointsSystemMap } from '../../api/records/pointsSystem'
import type { Destination } from '../../hooks/navigation'
import { eitherPartnerHas, linkBonusOf, type LinkBonusFacts } from '../../store/linkedAccount/linkBonus'
import type { LinkedRetailers } from '../../store/linkedAccount/linkedRetailer'
import { amountOf } from '../../store/pointsSystem/pointsSystemRules'
import type { OS } from '../../utils/platform'
import { weeklyText } from '../../utils/points'
import { retailerNameOf, RETAILER_ORDER, REWARDED_RETAILERS } from '../../utils/retailers/retailers'

export type LinkOption = {
  id: string
  earnings: string
  /** The retailer whose logo replaces the earnings. */
  logo?: string
  description: string
  /** For `MarkedText`. */
  details: string
  event: string
  eventProperties?: { retailerId: string }
  /** Its amounts come from the points table. */
  hasTableAmounts?: true
  destination: Destination
}

export type Links = {
  os: OS
  /** The record of whichever partner serves each retailer. */
  served: LinkedRetailers
  /** `hasPreviousPlaidLink` is undefined while that is unknown: then no card is offered. */
  linkedAccount: LinkBonusFacts['linkedAccount'] & { hasPreviousPlaidLink?: boolean }
  pointsSystem: { pointsSystemMap: Pick<PointsSystemMap, 'link_retailer_account' | 'retailer_weekly'> }
}

const SHOWN = 3

const FIRST_CARD: LinkOption = {
  id: 'card',
  earnings: '300',
  description: 'Automatic pts',
  details: 'Earn [300 pts]',
  event: 'Link More Sheet - Link Card clicked',
  destination: ['InAppFirstBankLink'],
}

const ANOTHER_CARD: LinkOption = {
  ...FIRST_CARD,
  earnings: '20',
  description: 'Link another card',
  details: '[20 pts/week] avg',
  destination: ['LinkBank', { item: null, isRelink: false }],
}

const EMAIL: LinkOption = {
  id: 'email',
  earnings: '10',
  description: 'Link email receipts',
  details: 'Earn [10 pts/week]',
  event: 'Link More Sheet - Link Email clicked',
  destination: ['EmailLogin', { screen: 'EmailLinkHowItWorks', params: { isRelinkFlow: false } }],
}

const APP_USAGE: LinkOption = {
  id: 'appUsage',
  earnings: '5',
  description: 'Link App Usage',
  details: 'Enable app usage tracking',
  event: 'Link More Sheet - Link App Usage clicked',
  destination: ['DataControl', { screen: 'AppUsageDataControlCenter' }],
}

function retailerOption(retailerId: string, links: Links): LinkOption {
  const bonus = linkBonusOf(links, retailerId)
  const isPaid = eitherPartnerHas(links, retailerId, 'hasEarnedLinkBonus')
  const points = amountOf(links, 'retailer_weekly')
  const weekly = weeklyText(points)
  const earnings = bonus || points
  return {
    id: `retailer-${retailerId}`,
    hasTableAmounts: true,
    earnings: String(earnings ?? ''),
    logo: isPaid || !REWARDED_RETAILERS.includes(retailerId) ? retailerId : undefined,
    description: `Link ${retailerNameOf(retailerId)}`,
    details: bonus ? `Earn [${bonus} pts] + [${weekly}]` : `Earn [${weekly}]`,
    event: 'Link More Sheet - Retailer clicked',
    eventProperties: { retailerId },
    destination: ['NewLinkedMerchantAccount', { screen: 'LinkAccountStartNew', params: { retailerId } }],
  }
}

/** The best ways to link more data, the best first. */
export function linkOptions(links: Links): LinkOption[] {
  const { hasPreviousPlaidLink } = links.linkedAccount
  const unlinked = RETAILER_ORDER.filter((key) => (links.served[key]?.status ?? 'UNLINKED') === 'UNLINKED')
  return [
    ...(hasPreviousPlaidLink === undefined ? [] : [hasPreviousPlaidLink ? ANOTHER_CARD : FIRST_CARD]),
    EMAIL,
    ...(links.os === 'android' ? [APP_USAGE] : []),
    ...unlinked.map((key) => retailerOption(key, links)),
  ].slice(0, SHOWN)
}
