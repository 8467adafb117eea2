/**
 * The cohorts that `npm start` puts everybody into, so that every feature can be found. `--experiment` overrides them.
 * A server started by a test has everybody in "control", unless the test passes these.
 */
export const START_COHORTS: Record<string, string> = {
  ANDROID_GAMES_APPS_PLAYTIME_DAILY: 'games_and_apps_low',
  BUTTON_LINKS_EXPERIMENT: 'test',
  BUTTON_PROMOTED_LINKS_EXPERIMENT: 'test',
  DAILY_ZUVI_GAME_V3: 'test',
  EMBEDDED_SURVEYS: 'first5',
  GAMING_WEEKLY_STREAK: 'test',
  GOOGLE_FIT_EXPERIMENT: 'test',
  HEALTH_KIT_EXPERIMENT: 'shortPermissionList',
  HEALTH_OPT_INS_CONTROL_CENTER_EXPERIMENT: 'test',
  MAGIC_RECEIPTS: 'test',
  MICROBLINK_BACKFILL: 'test',
  NATIVE_GAMES_FILTER_AND_SEARCH: 'FILTERS_AND_SEARCH',
  NATIVE_OFFERS: 'test',
  // Only this layout of the Accounts tab offers ChatGPT.
  NEW_ACCOUNTS_PAGE: 'NEW_PAGE',
  RECEIPT_SCAN_V3: 'combined',
  ROKT_CLAIM_FEED_OFFER_EXPERIMENT: 'withCreditCardPlacement',
  ROKT_RECEIPT_SCAN_OFFER_EXPERIMENT: 'test',
  ROVER_BACKFILL: 'test',
  ROVER_RETAILERS_ANDROID: 'test',
  ROVER_RETAILERS_IOS: 'test',
  SUPPORT_REDIRECT_V2_01: 'v2',
}
