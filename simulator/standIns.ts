import { alert } from './device/alert'
import { appState } from './device/appState'
import { addressOpener, inAppBrowser } from './device/browsers'
import { device } from './device/device'
import { appSettings, permissions } from './device/permissions'
import { pushMessaging } from './device/pushMessaging'
import { clipboard, shareSheet } from './device/sharing'
import {
  appBadge,
  backKey,
  battery,
  haptics,
  hashing,
  imageCache,
  splashScreen,
  statusBar,
  storeReview,
  vibration,
  webCookies,
} from './device/smallThings'
import { keyValueStore, secureStorage } from './device/storage'
import { advertisingId, tracking } from './device/tracking'
import { faceTec } from './modules/faceTec'
import { inmarket } from './modules/inmarket'
import { microblink } from './modules/microblink'
import { packageStats } from './modules/packageStats'
import { receiptScanner } from './modules/receiptScanner'
import { rnConfig } from './modules/rnConfig'
import { rnMagicReceipts } from './modules/rnMagicReceipts'
import { secureLoginBridge } from './modules/secureLoginBridge'
import { securityCheck } from './modules/securityCheck'
import { adjoe } from './partners/adjoe'
import { appsFlyer } from './partners/appsFlyer'
import { bitLabs } from './partners/bitLabs'
import { branch } from './partners/branch'
import { customerIO } from './partners/customerIO'
import { crashLog, firebaseAnalytics } from './partners/firebase'
import { googleFit } from './partners/googleFit'
import { healthKit } from './partners/healthKit'
import { ironSource, levelPlay, levelPlayRewardedAd } from './partners/levelPlay'
import { mixpanel } from './partners/mixpanel'
import { plaid } from './partners/plaid'
import { radar } from './partners/radar'
import { rokt } from './partners/rokt'
import { rover } from './partners/rover'
import { segment } from './partners/segment'
import { sentry } from './partners/sentry'
import { tapResearch } from './partners/tapResearch'
import type { StandIn } from './standIn'

/** The phone itself. */
export const DEVICE_STAND_INS: StandIn[] = [
  addressOpener,
  advertisingId,
  alert,
  appBadge,
  appSettings,
  appState,
  backKey,
  battery,
  clipboard,
  device,
  haptics,
  hashing,
  imageCache,
  inAppBrowser,
  keyValueStore,
  permissions,
  pushMessaging,
  rnConfig,
  secureStorage,
  shareSheet,
  splashScreen,
  statusBar,
  storeReview,
  tracking,
  vibration,
  webCookies,
]

/** What a phone build lacks until the SDKs are linked. */
export const PARTNER_STAND_INS: StandIn[] = [
  // The app's own native modules
  faceTec,
  inmarket,
  packageStats,
  microblink,
  receiptScanner,
  rnMagicReceipts,
  secureLoginBridge,
  securityCheck,
  // Partners
  adjoe,
  appsFlyer,
  bitLabs,
  branch,
  crashLog,
  customerIO,
  firebaseAnalytics,
  googleFit,
  healthKit,
  ironSource,
  levelPlay,
  levelPlayRewardedAd,
  mixpanel,
  plaid,
  rover,
  radar,
  rokt,
  segment,
  sentry,
  tapResearch,
]
