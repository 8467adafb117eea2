import type { NavigatorScreenParams } from '@react-navigation/native'
import type { PlaidLink } from '../../api/records/links'
import type { TaskRecord } from '../../api/records/task'
import type { Run } from '../../hooks/retailers/waitingRuns'
import type { LinkedRetailer, RetailerLinkStatus } from '../../store/linkedAccount/linkedRetailer'
import type { RetailerLinkSource } from '../../utils/retailers/retailerLinks'
import { RETAILER_ORDER } from '../../utils/retailers/retailers'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

/** Open a waiting page with `openWaitingPage`, which gives it the id. */
type Waiting = Run & { runId: number }
type Result = Omit<Run, 'action'>
type Claim = { retailer: string; task: TaskRecord }

type LinkRoutes = {
  RoverLoading: Waiting
  RoverCollectSuccess: Result
  RoverError: Result
  SyncHistory: { retailer: string; status: RetailerLinkStatus }
  ClaimFeedSyncSuccess: Claim
  RetailerSectionFullPage: undefined
  LinkAccountStartNew: { retailerId: string; source?: RetailerLinkSource; task?: TaskRecord }
  RetailerSyncLoading: Waiting
  'RetailerSyncLoading-long': Waiting
  RetailerError: Result
  RetailerSuccess: Run
  AutoSyncWarning: { retailer: string }
  ClaimFeedLinkSuccess: Claim
}

const RetailerSyncLoading = page(
  () => import('../../pages/Retailers/waiting/RetailerSyncLoading'),
  'RetailerSyncLoading',
)

// A link to another shop opens a page of this stack, so it waits until a run has shown its outcome.
const routes: RouteTable<LinkRoutes> = {
  RoverLoading: {
    screen: page(() => import('../../pages/Retailers/waiting/RoverLoading'), 'RoverLoading'),
    needsParams: true,
    holdsLinks: 'work',
  },
  RoverCollectSuccess: {
    screen: page(() => import('../../pages/Retailers/sync/RoverCollectSuccess'), 'RoverCollectSuccess'),
    needsParams: true,
    holdsLinks: 'result',
  },
  RoverError: {
    screen: page(() => import('../../pages/Retailers/link/RoverError'), 'RetailerError'),
    needsParams: true,
    holdsLinks: 'result',
  },
  SyncHistory: {
    screen: page(() => import('../../pages/Retailers/sync/SyncHistory'), 'SyncHistory'),
    needsParams: true,
  },
  ClaimFeedSyncSuccess: {
    screen: page(() => import('../../pages/Retailers/sync/ClaimFeedSyncSuccess'), 'ClaimFeedSyncSuccess'),
    needsParams: true,
  },
  RetailerSectionFullPage: {
    screen: page(() => import('../../pages/Retailers/sync/RetailerSectionFullPage'), 'RetailerSectionFullPage'),
  },
  LinkAccountStartNew: {
    screen: page(() => import('../../pages/Retailers/link/LinkAccountStart'), 'LinkAccountStart'),
    needsParams: true,
    holdsLinks: 'afterResult',
  },
  RetailerSyncLoading: { screen: RetailerSyncLoading, needsParams: true, holdsLinks: 'work' },
  'RetailerSyncLoading-long': { screen: RetailerSyncLoading, needsParams: true, holdsLinks: 'work' },
  RetailerError: {
    screen: page(() => import('../../pages/Retailers/link/RetailerError'), 'RetailerError'),
    needsParams: true,
    holdsLinks: 'result',
  },
  RetailerSuccess: {
    screen: page(() => import('../../pages/Retailers/sync/RetailerSuccess'), 'RetailerSuccess'),
    needsParams: true,
    holdsLinks: 'result',
  },
  AutoSyncWarning: {
    screen: page(() => import('../../pages/Retailers/link/AutoSyncWarning'), 'AutoSyncWarning'),
    needsParams: true,
    holdsLinks: 'result',
  },
  ClaimFeedLinkSuccess: {
    screen: page(() => import('../../pages/Retailers/link/ClaimFeedLinkSuccess'), 'ClaimFeedLinkSuccess'),
    needsParams: true,
  },
}

type AutoStartRoutes = Record<`RetailerSyncAutoStart-${string}`, { retailer?: string } | undefined>

const RetailerSyncAutoStart = page(
  () => import('../../pages/Retailers/sync/RetailerSyncAutoStart'),
  'RetailerSyncAutoStart',
)

// One route for each retailer, so that a link needs no parameters.
const autoStartRoutes = Object.fromEntries(
  RETAILER_ORDER.map((retailer) => [
    `RetailerSyncAutoStart-${retailer}`,
    { screen: RetailerSyncAutoStart, params: { retailer } },
  ]),
)

// A swipe back would leave a waiting page, and its result would never show.
const NewLinkedMerchantAccountNavigator = makeStack({ ...routes, ...autoStartRoutes }, GESTURES_OFF)

type RetailersMain = {
  NewLinkedMerchantAccount: NavigatorScreenParams<LinkRoutes & AutoStartRoutes> | undefined
  UnlinkRetailer: { retailer: string; userId: number }
  UnlinkAccount:
    | { type: 'PLAID_ACCOUNT'; item: PlaidLink }
    | { type: 'RETAILER_ACCOUNT'; item: { retailer: string; UserId: number } }
  RoverUnlinkConfirm: { merchant: LinkedRetailer }
}

export const retailersMain: RouteTable<RetailersMain> = {
  NewLinkedMerchantAccount: { screen: NewLinkedMerchantAccountNavigator, options: GESTURES_OFF },
  UnlinkRetailer: {
    screen: page(() => import('../../pages/Retailers/unlink/UnlinkRetailer'), 'UnlinkRetailer'),
    needsParams: true,
  },
  UnlinkAccount: {
    screen: page(() => import('../../pages/Retailers/unlink/UnlinkAccount'), 'UnlinkAccount'),
    needsParams: true,
  },
  RoverUnlinkConfirm: {
    screen: page(() => import('../../pages/Retailers/unlink/RoverUnlinkConfirm'), 'RoverUnlinkConfirm'),
    needsParams: true,
  },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends LinkRoutes, AutoStartRoutes, RetailersMain {}
  }
}
