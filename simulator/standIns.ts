import { appState } from './device/appState'
import { device } from './device/device'
import { keyValueStore, secureStorage } from './device/storage'
import { rnConfig } from './modules/rnConfig'
import { mixpanel } from './partners/mixpanel'
import type { StandIn } from './standIn'

export const STAND_INS: StandIn[] = [
  // The phone itself
  appState,
  device,
  keyValueStore,
  secureStorage,
  // The app's own native modules
  rnConfig,
  // Partners
  mixpanel,
]
