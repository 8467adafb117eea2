import { preventAutoHideAsync } from 'expo-splash-screen'
import { NativeModules, Platform } from 'react-native'
import { AddressOpener } from '../src/native/AddressOpener'
import { AdvertisingId } from '../src/native/AdvertisingId'
import { Alert } from '../src/native/Alert'
import { AppBadge } from '../src/native/AppBadge'
import { AppSettings } from '../src/native/AppSettings'
import { AppState } from '../src/native/AppState'
import { BackKey } from '../src/native/BackKey'
import { Battery } from '../src/native/Battery'
import { Clipboard } from '../src/native/Clipboard'
import { Device } from '../src/native/Device'
import { Haptics } from '../src/native/Haptics'
import { Hashing } from '../src/native/Hashing'
import { ImageCache } from '../src/native/ImageCache'
import { InAppBrowser } from '../src/native/InAppBrowser'
import { KeyValueStore } from '../src/native/KeyValueStore'
import { register } from '../src/native/nativeModule'
import { Permissions } from '../src/native/Permissions'
import { PushMessaging } from '../src/native/PushMessaging'
import { RNConfig } from '../src/native/RNConfig'
import { SecureStorage } from '../src/native/SecureStorage'
import { ShareSheet } from '../src/native/ShareSheet'
import { SplashScreen } from '../src/native/SplashScreen'
import { StatusBar } from '../src/native/StatusBar'
import { StoreReview } from '../src/native/StoreReview'
import { Tracking } from '../src/native/Tracking'
import { Vibration } from '../src/native/Vibration'
import { WebCookies } from '../src/native/WebCookies'
import { setPlatform } from '../src/utils/platform'
import { addressOpener, inAppBrowser, webCookies } from './browsers'
import { readConfig, readDevice } from './device'
import { registerPartners } from './partners'
import { advertisingId, permissions, tracking } from './permissions'
import { pushMessaging } from './pushMessaging'
import { keyValueStore, secureStorage } from './storage'
import * as system from './system'

/** From now on every module of `src/native` calls the real phone. */
export function registerPhone() {
  setPlatform({ os: Platform.OS === 'ios' ? 'ios' : 'android', inBrowser: false })
  // The app hides the splash screen itself.
  void preventAutoHideAsync()

  register(AddressOpener, addressOpener)
  register(AdvertisingId, advertisingId)
  register(Alert, system.alert)
  register(AppBadge, system.appBadge)
  register(AppSettings, system.appSettings)
  register(AppState, system.appState)
  register(BackKey, system.backKey)
  register(Battery, system.battery)
  register(Clipboard, system.clipboard)
  register(Device, readDevice())
  register(Haptics, system.haptics)
  register(Hashing, system.hashing)
  register(ImageCache, system.imageCache)
  register(InAppBrowser, inAppBrowser)
  register(KeyValueStore, keyValueStore)
  register(Permissions, permissions)
  register(RNConfig, readConfig())
  register(SecureStorage, secureStorage)
  register(ShareSheet, system.shareSheet)
  register(SplashScreen, system.splashScreen)
  register(StatusBar, system.statusBar)
  register(StoreReview, system.storeReview)
  register(Tracking, tracking)
  register(Vibration, system.vibration)
  register(WebCookies, webCookies)

  if (!NativeModules.PushMessaging) register(PushMessaging, pushMessaging)
  registerPartners()
}
