import type { Destination, Routes } from '../../hooks/navigation'
import { isRecord, textOf } from '../../utils/records'
import { redactAddresses } from '../../utils/redactSecrets'
import { RETAILER_ORDER } from '../../utils/retailers/retailers'

type LinkEvent = [name: string, properties: Record<string, string>]

/** What a link leads to: the events to track, then at most one page to open. */
type RoutedLink = { events: LinkEvent[]; destination?: Destination }

const SCREENS = new Map<string, Destination>([
  ['referrals', ['Referrals']],
  ['linkedAccounts', ['Accounts']],
  ['billNegotiation', ['BillNegotiation']],
  ['LocationRewards', ['LocationRewards']],
  ['gaming', ['Gaming', { type: 'games', source: 'deeplink' }]],
  ['dataControl', ['DataControl']],
  ['cashbackOffers', ['CashbackListPage']],
  ['earnings', ['Earnings']],
  ['challenges', ['ChallengesHome']],
  ['surveyHome', ['SurveyHome']],
  ['magicReceipts', ['MagicReceiptsStart']],
  ['rewardedVideo', ['RewardedVideoFullScreen']],
  ['dailyAdStreak', ['RewardedVideoStreakFullScreen']],
  ['offerWallHome', ['OfferWallHome']],
  ['nativeOffersGames', ['NativeOffersGamesListPageDirect']],
  ['nativeOffersActions', ['NativeOffersActionsListPageDirect']],
  ['retailerLink', ['NewLinkedMerchantAccount', { screen: 'RetailerSectionFullPage' }]],
  ['chatGPT', ['ChatGPT', { screen: 'ChatGPTLinkHowItWorks' }]],
])

/** A prefix, one separator character and a retailer key: "RetailerLink-amazon". */
const RETAILER_SCREENS: {
  prefix: string
  event: string
  page: (retailer: string) => Routes['NewLinkedMerchantAccount']
}[] = [
  {
    prefix: 'RetailerSyncAutoStart',
    event: 'Retailer Sync Auto Start Deeplink',
    page: (retailer) => ({ screen: `RetailerSyncAutoStart-${retailer}` }),
  },
  {
    prefix: 'RetailerLink',
    event: 'Retailer Link Deeplink',
    page: (retailerId) => ({ screen: 'LinkAccountStartNew', params: { retailerId } }),
  },
]

export function routeDeepLink(params: unknown): RoutedLink {
  const link = isRecord(params) ? params : {}
  const screen = textOf(link.screen)
  // The name goes into events, with whatever follows it in the address.
  const featureName = redactAddresses(textOf(link['+non_branch_link'])).split('savings=')[1]
  const { events, destination } = featureName ? toFeedbackSurvey(featureName) : toScreen(screen)
  return { events: screen ? [['Enter via Deeplink', { screen }], ...events] : events, destination }
}

const toFeedbackSurvey = (featureName: string): RoutedLink => ({
  events: [['User Savings Feedback Modal Clicked', { featureName, interaction: 'FEATURE_FORM_YES' }]],
  destination: ['FeatureFeedbackSurvey', { featureName }],
})

function toScreen(screen: string): RoutedLink {
  for (const { prefix, event, page } of RETAILER_SCREENS) {
    const retailer = screen.slice(prefix.length + 1)
    if (screen.startsWith(prefix) && RETAILER_ORDER.includes(retailer)) {
      return { events: [[event, { retailer }]], destination: ['NewLinkedMerchantAccount', page(retailer)] }
    }
  }
  return { events: [], destination: SCREENS.get(screen) }
}
