import { AppBadge } from '../../src/native/AppBadge'
import { BackKey } from '../../src/native/BackKey'
import { Battery } from '../../src/native/Battery'
import { Haptics } from '../../src/native/Haptics'
import { Hashing } from '../../src/native/Hashing'
import { ImageCache } from '../../src/native/ImageCache'
import { SplashScreen } from '../../src/native/SplashScreen'
import { StatusBar } from '../../src/native/StatusBar'
import { StoreReview } from '../../src/native/StoreReview'
import { Vibration } from '../../src/native/Vibration'
import { WebCookies } from '../../src/native/WebCookies'
import { standIn } from '../standIn'

export const appBadge = standIn(AppBadge, () => ({ async setBadge() {} }))
export const haptics = standIn(Haptics, () => ({ light() {}, medium() {}, errorNotification() {} }))
export const imageCache = standIn(ImageCache, () => ({ async prefetch() {} }))
export const splashScreen = standIn(SplashScreen, (phone) => ({ hideSplash: () => phone.emit('SplashScreen.hidden') }))
export const statusBar = standIn(StatusBar, (phone) => ({
  setDarkContent: () => phone.emit('StatusBar.changed', 'dark'),
  setLightContent: () => phone.emit('StatusBar.changed', 'light'),
}))
export const vibration = standIn(Vibration, () => ({ vibrate() {} }))
export const webCookies = standIn(WebCookies, () => ({ async clear() {} }))

export const backKey = standIn(BackKey, ({ backKeyHandlers }) => ({
  onBackPress(handler) {
    backKeyHandlers.add(handler)
    return () => void backKeyHandlers.delete(handler)
  },
}))

/** The outcome is the level: `phone.always('Battery.batteryLevel', '0.1')`. */
export const battery = standIn(
  Battery,
  (phone) => ({ batteryLevel: async () => Number(phone.take('Battery.batteryLevel')?.outcome ?? 0.8) }),
  { outcomes: { batteryLevel: ['0.8', '0.1'] } },
)

export const hashing = standIn(
  Hashing,
  () => ({
    async sha256(text) {
      const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text))
      return Array.from(new Uint8Array(digest), (byte) => byte.toString(16).padStart(2, '0')).join('')
    },
  }),
  { secrets: { sha256: [0] } },
)

export const storeReview = standIn(
  StoreReview,
  (phone) => ({
    async requestReview() {
      if (phone.take('StoreReview.requestReview')?.outcome === 'missing') return
      void phone.show({
        title: 'Enjoying Zuvi?',
        text: 'Rate it in the store.',
        isDialog: true,
        outcomes: { later: 'Not Now' },
      })
    },
  }),
  { outcomes: { requestReview: ['shown', 'missing'] } },
)
