/*
 * Registers the card-link settings and the data-link management page in two separate tables, so
 * that each can be mounted in a different navigator.
 */
import type { PlaidLink } from '../../api/records/links'
import type { LinkImage } from '../../pages/Connections/shared/imageScales'
import { page } from '../page'
import type { RouteTable } from '../routeTable'

/** The ids of the two registered callbacks. */
type Actions = { unlinkCallback: string; relinkCallback: string }

/**
 * Carries callback ids instead of functions, because React Navigation expects route params to be
 * serializable.
 */
type DataLinkManagementParams = Actions & {
  title: string
  subtitle: string
  /** Absent for a bank without a logo. */
  image?: LinkImage
  imageBackground: boolean
  accountType: 'plaid' | 'retailer' | 'apple_health' | 'google_fit'
  /**
   * Neither this nor `plaidLinkId` is tied to `accountType` by the compiler, so the caller has to
   * supply the one that fits.
   */
  retailer?: string
  plaidLinkId?: PlaidLink['id']
  analyticsSource: string
  showRelinkButton?: boolean
}

type AccountsTab = {
  CardLinkSettings: undefined
}

export const accountsTab: RouteTable<AccountsTab> = {
  CardLinkSettings: { screen: page(() => import('../../pages/Connections/CardLinkSettings'), 'CardLinkSettings') },
}

type ConnectionsMain = {
  DataLinkManagement: DataLinkManagementParams
}

export const connectionsMain: RouteTable<ConnectionsMain> = {
  DataLinkManagement: {
    screen: page(() => import('../../pages/Connections/management/DataLinkManagementPage'), 'DataLinkManagementPage'),
    needsParams: true,
  },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends AccountsTab, ConnectionsMain {}
  }
}
