import type { NavigatorScreenParams } from '@react-navigation/native'
import type { PlaidLink } from '../../api/records/links'
import type { TaskRecord } from '../../api/records/task'
import type { LinkedRetailer, RetailerLinkStatus } from '../../store/linkedAccount/linkedRetailer'
import type { RetailerAction, RetailerLinkSource } from '../../utils/retailers/retailerLinks'
import { RETAILER_ORDER } from '../../utils/retailers/retailers'
import { makeStack } from '../makeStack'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

/** A link or a sync, and what was promised for it. */
type Run = { retailer: string; action: RetailerAction; reward?: number; dayRange?: number; task?: TaskRecord }
type Result = Omit<Run, 'action'>
type Claim = { retailer: string; task: TaskRecord }

type LinkRoutes = {
  RoverLoading: Run
  RoverCollectSuccess: Result
  RoverError: Result
  SyncHistory: { retailer: string; status: RetailerLinkStatus }
  ClaimFeedSyncSuccess: Claim
  RetailerSectionFullPage: undefined
  LinkAccountStartNew: { retailerId: string; source?: RetailerLinkSource; task?: TaskRecord }
  RetailerSyncLoading: Run
  'RetailerSyncLoading-long': Run
  RetailerError: Result
  RetailerSuccess: Run
  AutoSyncWarning: { retailer: string }
  ClaimFeedLinkSuccess: Claim
}

const RetailerSyncLoading = placeholder

const routes: RouteTable<LinkRoutes> = {
  RoverLoading: { screen: placeholder, needsParams: true },
  RoverCollectSuccess: { screen: placeholder, needsParams: true },
  RoverError: { screen: placeholder, needsParams: true },
  SyncHistory: { screen: placeholder, needsParams: true },
  ClaimFeedSyncSuccess: { screen: placeholder, needsParams: true },
  RetailerSectionFullPage: { screen: placeholder },
  LinkAccountStartNew: { screen: placeholder, needsParams: true },
  RetailerSyncLoading: { screen: RetailerSyncLoading, needsParams: true },
  'RetailerSyncLoading-long': { screen: RetailerSyncLoading, needsParams: true },
  RetailerError: { screen: placeholder, needsParams: true },
  RetailerSuccess: { screen: placeholder, needsParams: true },
  AutoSyncWarning: { screen: placeholder, needsParams: true },
  ClaimFeedLinkSuccess: { screen: placeholder, needsParams: true },
}

type AutoStartRoutes = Record<`RetailerSyncAutoStart-${string}`, { retailer?: string } | undefined>

const RetailerSyncAutoStart = placeholder

// One route for each retailer, so that a link needs no parameters.
const autoStartRoutes = Object.fromEntries(
  RETAILER_ORDER.map((retailer) => [
    `RetailerSyncAutoStart-${retailer}`,
    { screen: RetailerSyncAutoStart, params: { retailer } },
  ]),
)

const NewLinkedMerchantAccountNavigator = makeStack({ ...routes, ...autoStartRoutes })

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
  UnlinkRetailer: { screen: placeholder, needsParams: true },
  UnlinkAccount: { screen: placeholder, needsParams: true },
  RoverUnlinkConfirm: { screen: placeholder, needsParams: true },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends LinkRoutes, AutoStartRoutes, RetailersMain {}
  }
}
