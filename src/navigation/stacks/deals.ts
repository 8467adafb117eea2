/*
 * Holds the partner deal pages for three places: the cash-out stack, the receipt-scan stack and
 * the main table. The first two tables are exported for those stacks to spread into their own,
 * while the param types of all three join the global list here. Most of the user data a deal needs
 * is handed over in params by the page that opens it.
 */
import type { Consents } from '../../api/records/consents'
import type { ScannedReceipt } from '../../api/records/receipts'
import type { TaskRecord } from '../../api/records/task'
import type { CurrentUser } from '../../api/records/user'
import type { UserAttributes } from '../../api/records/userAttributes'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { ANIMATION_ON_IOS_ONLY } from '../transitions'

/** The user details passed to a partner deal. */
type Deal = {
  /**
   * The one required field: a deal can be opened with the user alone, and unknown details are left
   * out.
   */
  currentUser: CurrentUser
  date_of_birth?: string
  sex?: string
  policyAuthorization?: Consents
  experience?: string
}

export type CashoutDealRoutes = {
  /** `userPermissions` is missing when the consents could not be fetched. An empty map would count as consent. */
  CashoutRokt: { userPermissions?: Consents; userAttributes?: UserAttributes } | undefined
}

/** Part of the cash-out stack. */
export const cashoutDealRoutes: RouteTable<CashoutDealRoutes> = {
  CashoutRokt: { screen: page(() => import('../../pages/Deals/CashoutRokt'), 'CashoutRokt') },
}

export type ReceiptDealRoutes = {
  ReceiptScanRoktDealPage: Deal & { receipt?: ScannedReceipt; hasSeenReceiptScanDeal?: boolean }
}

/** Part of the receipt-scan stack. */
export const receiptDealRoutes: RouteTable<ReceiptDealRoutes> = {
  ReceiptScanRoktDealPage: {
    screen: page(() => import('../../pages/Deals/ReceiptScanRoktDealPage'), 'ReceiptScanRoktDealPage'),
    needsParams: true,
    options: ANIMATION_ON_IOS_ONLY,
  },
}

type DealsMain = {
  Rokt: Deal & { hasClickedOnDeal?: boolean }
  /**
   * Needs the task on top of the user details, so params meant for `Rokt` are not enough here.
   */
  ClaimFeedItemRoktDealPage: Deal & { task: TaskRecord; hasSeenClaimFeedDeal?: boolean }
  CashbackListPage: undefined
}

/**
 * Navigation uses the key and `page` uses the export name, and the two can differ: `Rokt` shows
 * `RoktDealPage`.
 */
export const dealsMain: RouteTable<DealsMain> = {
  Rokt: { screen: page(() => import('../../pages/Deals/RoktDealPage'), 'RoktDealPage'), needsParams: true },
  ClaimFeedItemRoktDealPage: {
    screen: page(() => import('../../pages/Deals/ClaimFeedItemRoktDealPage'), 'ClaimFeedItemRoktDealPage'),
    needsParams: true,
  },
  CashbackListPage: { screen: page(() => import('../../pages/Cashback/CashbackListPage'), 'CashbackListPage') },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends CashoutDealRoutes, ReceiptDealRoutes, DealsMain {}
  }
}
