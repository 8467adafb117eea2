import { Camera } from 'expo-camera'
import * as Location from 'expo-location'
import { getPermissionsAsync } from 'expo-notifications'
import * as Transparency from 'expo-tracking-transparency'
import { NativeModules, PermissionsAndroid, type PermissionStatus } from 'react-native'
import type { AdvertisingId } from '../src/native/AdvertisingId'
import { Alert } from '../src/native/Alert'
import type {
  AndroidPermission,
  IOSPermission,
  PermissionAnswer,
  PermissionName,
  Permissions,
  Rationale,
} from '../src/native/Permissions'
import type { Tracking } from '../src/native/Tracking'
import { os } from '../src/utils/platform'
import { sameUser } from '../src/utils/sameUser'
import { appState } from './system'

type Response = { granted: boolean; canAskAgain: boolean }

const answerOf = ({ granted, canAskAgain }: Response): PermissionAnswer =>
  granted ? 'granted' : canAskAgain ? 'denied' : 'blocked'

const ON_IOS: Record<IOSPermission, Record<'check' | 'request', () => Promise<Response>>> = {
  locationWhenInUse: {
    check: Location.getForegroundPermissionsAsync,
    request: Location.requestForegroundPermissionsAsync,
  },
  locationAlways: {
    check: Location.getBackgroundPermissionsAsync,
    request: Location.requestBackgroundPermissionsAsync,
  },
  camera: { check: Camera.getCameraPermissionsAsync, request: Camera.requestCameraPermissionsAsync },
}

/**
 * An iPhone that is locked or left takes its prompt away, and may never answer. So this asks the same user again on the
 * return, which shows nothing if there is an answer. A prompt alone makes the app "inactive", never "background".
 */
function untilAnswered(request: () => Promise<Response>) {
  return new Promise<Response>((resolve, reject) => {
    const same = sameUser()
    let wasAway = false
    const ask = () => void request().then(resolve, reject).finally(stop)
    const stop = appState.onChange((state) => {
      if (state === 'active' && wasAway && same()) ask()
      if (state !== 'inactive') wasAway = state === 'background'
    })
    ask()
  })
}

const ANDROID_ANSWERS: Record<PermissionStatus, PermissionAnswer> = {
  granted: 'granted',
  denied: 'denied',
  never_ask_again: 'blocked',
}

const isOfIOS = (name: PermissionName): name is IOSPermission => name in ON_IOS

const inFull = (name: AndroidPermission) => `android.permission.${name}` as const

/** Given to React Native, the explanation would lead to the prompt whichever button is pressed. */
async function mayAsk(
  name: AndroidPermission,
  { title, message, buttonNeutral, buttonNegative, buttonPositive }: Rationale,
) {
  if (!(await NativeModules.PermissionsAndroid.shouldShowRequestPermissionRationale(inFull(name)))) return true
  const texts = [buttonNeutral, buttonNegative, buttonPositive].filter((text) => text !== undefined)
  const buttons = texts.map((text) => ({ text }))
  return (await Alert.alert(title, message, buttons)).text === buttonPositive
}

export const permissions: Permissions = {
  // Android distinguishes "blocked" from "denied" only in the result of a request.
  async check(name) {
    if (isOfIOS(name)) return answerOf(await ON_IOS[name].check())
    return (await PermissionsAndroid.check(inFull(name))) ? 'granted' : 'denied'
  },

  async request(name, rationale) {
    if (isOfIOS(name)) return answerOf(await untilAnswered(ON_IOS[name].request))
    if (rationale && !(await mayAsk(name, rationale))) return 'denied'
    return ANDROID_ANSWERS[await PermissionsAndroid.request(inFull(name))]
  },

  async requestMultiple<Name extends AndroidPermission>(names: Name[]) {
    const results = await PermissionsAndroid.requestMultiple(names.map(inFull))
    const answers = names.map((name) => [name, ANDROID_ANSWERS[results[inFull(name)]] ?? 'denied'])
    return Object.fromEntries(answers) as Record<Name, PermissionAnswer>
  },

  notificationStatus: async () => answerOf(await getPermissionsAsync()),
}

export const tracking: Tracking = {
  trackingStatus: async () =>
    os === 'ios' ? answerOf(await Transparency.getTrackingPermissionsAsync()) : 'unavailable',
  requestTracking: async () =>
    os === 'ios' ? answerOf(await untilAnswered(Transparency.requestTrackingPermissionsAsync)) : 'unavailable',
}

export const advertisingId: AdvertisingId = {
  async read() {
    const id = Transparency.getAdvertisingId()
    return { id: id ?? '00000000-0000-0000-0000-000000000000', isAdTrackingLimited: !id }
  },
}
