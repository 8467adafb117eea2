import { bankFeesOf } from '../../server/api/finance'
import { cardsOf, chatAccountsOf, inboxesOf } from '../../server/api/linking'
import { offersOf } from '../../server/api/offers'
import { spotlightOf, tasksOf } from '../../server/api/tasks'
import type { LocalServer } from '../../server/server'
import { GameName } from '../../src/api/records/games'
import type { RouteName, Routes } from '../../src/hooks/navigation'

type NeedsParams = { [Name in RouteName]: undefined extends Routes[Name] ? never : Name }[RouteName]

/** Every route with required parameters must be listed. Any other may be. */
type Examples = Pick<Routes, NeedsParams> & Partial<Routes>

/** For a page whose parameters select different components: it is mounted with each of these, not with its example. */
export const VARIANTS: { [Name in RouteName]?: Routes[Name][] } = {
  GameContainer: Object.values(GameName).map((game) => ({ game })),
}

/** The parameters with which the run mounts each page, grouped like the files of `navigation/stacks`. */
export function exampleParams(server: LocalServer): Examples {
  const ann = server.account('ann')
  const eve = server.account('eve')
  const currentUser = ann.user
  const url = `${server.url}/site/form`
  const [task] = tasksOf(ann).incomplete
  const gameTask = tasksOf(ann).incomplete.find((task) => task.userNativeOfferEarning)!
  const surveyTask = tasksOf(ann).incomplete.find((task) => task.Survey)!
  const [offer] = offersOf(ann).offers
  const [card] = cardsOf(ann).cards
  const [chatAccount] = chatAccountsOf(eve).links
  const inbox = { ...inboxesOf(eve).links[0], locallyLinked: true }
  const payout = { method: 'TREMENDOUS_PAYPAL', receiver: 'pay@example.com' } as const
  const retailer = 'amazon'
  const gameName = 'memoryMatch'

  return {
    // appUsage
    OfferWallAndroidPlaytimeAccess: { type: 'adjoe' },
    OfferWallAndroidAppUsageAccess: { type: 'native', offer },
    OfferWallAndroidPlaytimeAccessSuccess: { type: 'adjoe' },

    // bankFees
    BankFeeList: { plaidItemId: bankFeesOf(ann)[0].itemId },
    BankFeeHowItWorks: { plaidItemId: bankFeesOf(ann)[0].itemId },

    // cashout
    CashoutInstructions: { method: payout.method },
    CashoutEmailPage: { method: payout.method },
    CashoutVerificationPage: payout,
    FacetecIntroPage: payout,
    CashoutSuccessPage: payout,

    // chatGPT
    ChatGPTLinkingProgress: { error: 'The sign-in failed' },
    ChatGPTLinkingSuccess: { account: chatAccount },
    UnlinkChatGPTAccount: { item: chatAccount },

    // checklist
    DataLinkChecklistSuccessPage: { isNotEligible: true, notEligiblePointsAmount: 100 },

    // claims
    ClaimFeedGameSuccess: { task: gameTask },
    ClaimFeedGameStreakSuccess: { task: gameTask },
    ClaimFeedPlaytimeDailySuccess: { task: gameTask },
    ClaimFeedGamesOffersSuccess: { task: gameTask },
    ClaimFeedLocationRewardSuccess: { task },

    // connections
    DataLinkManagement: {
      title: 'Amazon',
      subtitle: 'Linked',
      imageBackground: false,
      accountType: 'retailer',
      retailer,
      analyticsSource: 'accounts',
      unlinkCallback: 'unlink',
      relinkCallback: 'relink',
    },

    // deals
    Rokt: { currentUser },
    ClaimFeedItemRoktDealPage: { currentUser, task },
    ReceiptScanRoktDealPage: { currentUser },

    // email
    EmailLinkingSuccess: { isFirstLink: true },
    EmailLinkDetails: { account: inbox },
    EmailLinkDeleteAccount: { account: inbox },
    EmailLinkHelpWelcomeBack: { url },

    // game
    GameContainer: { game: gameName },
    ZuviGameOver: { gameName, isWin: true },
    ZuviPlayAgain: { gameName, isWin: false },
    ZuviGameVideoSuccess: { gameName },

    // gigwork
    GigworkListView: { category: 'travel' },
    GigworkDetailView: { gigTitle: 'Deliver food @ DoorDash' },

    // home
    SpotlightBrowserView: { spotlightFeature: { ...spotlightOf(ann)[0], destinationURL: url } },

    // offers
    NativeOffersListPage: { type: 'games' },
    NativeOfferDetailsPage: { source: 'list', offerId: offer.id, type: 'games' },
    AttNudgeZuvi: { source: 'list', offer },
    AttNudgeGame: { source: 'list', offer },
    OfferWallSecondaryPage: { type: 'games' },
    AdjoeWebview: { url },
    BitlabsWall: { type: 'games' },
    BitlabsGameDetailsPage: { offer: { id: 1, anchor: 'Moon Garden', click_url: url, total_points: 500 } },

    // receiptScan
    ReceiptScanSuccess: { source: 'tab' },
    ReceiptScanError: { source: 'tab' },

    // retailers
    RoverLoading: { retailer, action: 'Link', runId: 0 },
    RoverCollectSuccess: { retailer },
    RoverError: { retailer },
    RoverUnlinkConfirm: { merchant: { status: 'LINKED' } },
    SyncHistory: { retailer, status: 'LINKED' },
    ClaimFeedSyncSuccess: { retailer, task },
    LinkAccountStartNew: { retailerId: retailer },
    RetailerSyncLoading: { retailer, action: 'Sync', runId: 0 },
    'RetailerSyncLoading-long': { retailer, action: 'Sync', runId: 0 },
    RetailerError: { retailer },
    RetailerSuccess: { retailer, action: 'Link' },
    AutoSyncWarning: { retailer },
    ClaimFeedLinkSuccess: { retailer, task },
    UnlinkRetailer: { retailer, userId: currentUser.id },
    UnlinkAccount: { type: 'PLAID_ACCOUNT', item: card },

    // savings
    FeatureFeedbackSurvey: { featureName: 'AutoLoan' },

    // support
    SupportGamesOffersTitles: { type: 'game' },
    SupportConfirmTrackingIssuesNotes: { offer },
    SupportGamesOffersGoals: { offer },
    SupportReviewRequirements: { offer },
    SupportReviewGoalsReminder: { offer, link: url },

    // surveys
    Survey: { task: surveyTask },
    EmbeddedSurveysWebView: { url },

    // videos
    RewardedVideoSuccess: { placement: 'home', points: 5 },
    RewardedVideoStreakSuccess: { placement: 'home' },
  }
}
