import { getBatteryLevelAsync } from 'expo-battery'
import { setStringAsync } from 'expo-clipboard'
import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto'
import { File, Paths } from 'expo-file-system'
import * as Feedback from 'expo-haptics'
import { Image } from 'expo-image'
import { setBadgeCountAsync } from 'expo-notifications'
import { shareAsync } from 'expo-sharing'
import { hide } from 'expo-splash-screen'
import { isAvailableAsync, requestReview } from 'expo-store-review'
import * as Native from 'react-native'
import type { Alert, AlertButton } from '../src/native/Alert'
import type { AppBadge } from '../src/native/AppBadge'
import type { AppSettings } from '../src/native/AppSettings'
import type { AppState, AppStateName } from '../src/native/AppState'
import type { BackKey } from '../src/native/BackKey'
import type { Battery } from '../src/native/Battery'
import type { Clipboard } from '../src/native/Clipboard'
import type { Haptics } from '../src/native/Haptics'
import type { Hashing } from '../src/native/Hashing'
import type { ImageCache } from '../src/native/ImageCache'
import type { ShareSheet } from '../src/native/ShareSheet'
import type { SplashScreen } from '../src/native/SplashScreen'
import type { StatusBar } from '../src/native/StatusBar'
import type { StoreReview } from '../src/native/StoreReview'
import type { Vibration } from '../src/native/Vibration'
import { os } from '../src/utils/platform'

export const unsubscribeOf = (subscription: { remove(): void }) => () => subscription.remove()

export const alert: Alert = {
  alert: (title, message, buttons) =>
    new Promise((resolve) => {
      const answering = (button: AlertButton) => ({
        ...button,
        onPress() {
          resolve(button)
          button.onPress?.()
        },
      })
      Native.Alert.alert(title, message, (buttons?.length ? buttons : [{ text: 'OK' }]).map(answering))
    }),
}

export const appBadge: AppBadge = { setBadge: async (count) => void (await setBadgeCountAsync(count)) }

export const appSettings: AppSettings = { openAppSettings: () => Native.Linking.openSettings() }

// iOS knows two more states, "unknown" and "extension".
const stateOf = (state: string): AppStateName => (state === 'active' || state === 'background' ? state : 'inactive')

export const appState: AppState = {
  get current() {
    return stateOf(Native.AppState.currentState)
  },
  onChange: (listener) =>
    unsubscribeOf(Native.AppState.addEventListener('change', (state) => listener(stateOf(state)))),
}

export const backKey: BackKey = {
  onBackPress: (handler) => unsubscribeOf(Native.BackHandler.addEventListener('hardwareBackPress', handler)),
}

export const battery: Battery = { batteryLevel: () => getBatteryLevelAsync() }

export const clipboard: Clipboard = { setText: async (text) => void (await setStringAsync(text)) }

// Only Android's own haptics honour its setting for touch feedback.
function feel(onIOS: () => Promise<void>, onAndroid: Feedback.AndroidHaptics) {
  const felt = os === 'ios' ? onIOS() : Feedback.performAndroidHapticsAsync(onAndroid)
  felt.catch(() => Native.Vibration.vibrate(20))
}

export const haptics: Haptics = {
  light: () =>
    feel(() => Feedback.impactAsync(Feedback.ImpactFeedbackStyle.Light), Feedback.AndroidHaptics.Keyboard_Tap),
  medium: () =>
    feel(() => Feedback.impactAsync(Feedback.ImpactFeedbackStyle.Medium), Feedback.AndroidHaptics.Virtual_Key),
  errorNotification: () =>
    feel(() => Feedback.notificationAsync(Feedback.NotificationFeedbackType.Error), Feedback.AndroidHaptics.Long_Press),
}

export const hashing: Hashing = { sha256: (text) => digestStringAsync(CryptoDigestAlgorithm.SHA256, text) }

export const imageCache: ImageCache = { prefetch: async (address) => void (await Image.prefetch(address)) }

export const shareSheet: ShareSheet = {
  async share({ message }) {
    const { action, activityType } = await Native.Share.share({ message })
    if (action !== Native.Share.sharedAction) throw new Error('Nothing was shared')
    return activityType ?? ''
  },
  async shareFile({ name, mimeType, text }) {
    const file = new File(Paths.cache, name)
    file.create({ overwrite: true })
    file.write(text)
    await shareAsync(file.uri, { mimeType })
  },
}

export const splashScreen: SplashScreen = { hideSplash: () => hide() }

export const statusBar: StatusBar = {
  setDarkContent() {
    Native.StatusBar.setBarStyle('dark-content')
    if (os === 'ios') return
    Native.StatusBar.setTranslucent(true)
    Native.StatusBar.setBackgroundColor('transparent')
  },
  setLightContent: () => Native.StatusBar.setBarStyle('light-content'),
}

export const storeReview: StoreReview = {
  async requestReview() {
    if (await isAvailableAsync()) await requestReview()
  },
}

export const vibration: Vibration = {
  // Android's pattern begins with a pause. An iPhone's vibrations have a fixed length, so its pattern holds the times
  // from one start to the next.
  vibrate(pattern) {
    const steps = pattern.flatMap((ms, index) => (index % 2 ? pattern[index - 1] + ms : []))
    Native.Vibration.vibrate([0, ...(os === 'ios' ? steps : pattern)])
  },
}
