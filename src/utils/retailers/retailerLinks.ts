export const WEEKLY_SYNC_REWARD = 5

type ValueOf<Table> = Table[keyof Table]

/** The partner that links a retailer and collects its receipts. */
export const RetailerProvider = { MICROBLINK: 'microblink', ROVER: 'rover' } as const
export type RetailerProvider = ValueOf<typeof RetailerProvider>

/** The kind of run that the waiting and result pages show. */
export const RetailerAction = { Sync: 'Sync', Link: 'Link' } as const
export type RetailerAction = ValueOf<typeof RetailerAction>

/** How the last Microblink login failed: started by the app, started by the user, or not at all. */
export const LoginFailureType = { Auto: 'AUTO', Manual: 'MANUAL', None: 'NONE' } as const
export type LoginFailureType = ValueOf<typeof LoginFailureType>

/** Where a link attempt started. */
export const RetailerLinkSource = {
  CARD_LINK_SETTINGS_ERROR_LIST: 'card_link_settings_error_list',
  CARD_LINK_SETTINGS_RETAILER_LIST: 'card_link_settings_retailer_list',
  DATA_LINK_CHECKLIST_AMAZON: 'data_link_checklist_amazon',
  DATA_LINK_CHECKLIST_WALMART: 'data_link_checklist_walmart',
  RECEIPT_SCANNER_PAGE: 'receipt_scanner_page',
  CLAIM_FEED_LINK_SUCCESS: 'claim_feed_link_success',
  CLAIM_FEED_RETAILER_ERROR: 'claim_feed_retailer_error',
  RETAILER_ERROR_SCREEN: 'retailer_error_screen',
  UNKNOWN: 'unknown',
} as const
export type RetailerLinkSource = ValueOf<typeof RetailerLinkSource>
