import { afterEach, beforeEach, expect, jest, test } from '@jest/globals'
import { render, screen } from '@testing-library/react-native/pure'
import { Image } from 'expo-image'
import { requestForegroundPermissionsAsync, type LocationPermissionResponse } from 'expo-location'
import { createElement } from 'react'
import { AccessibilityInfo, Alert, AppState, NativeModules, PermissionsAndroid, Platform } from 'react-native'
import { getCarrier, getUserAgent } from 'react-native-device-info'
import { ErrorMessage } from '../../src/components/feedback/ErrorMessage'
import { CachedImage } from '../../src/components/pictures/CachedImage'
import { Alert as AlertModule } from '../../src/native/Alert'
import { register } from '../../src/native/nativeModule'
import { setPlatform } from '../../src/utils/platform'
import { DAY, MINUTE, SECOND } from '../../src/utils/time'
import { permissions } from '../permissions'
import { rememberedFacts } from '../rememberedFacts'
import { alert, vibration } from '../system'

const os = Platform.OS as 'ios' | 'android'
const testOn = (system: typeof os) => (os === system ? test : test.skip)

beforeEach(() => setPlatform({ os, inBrowser: false }))
afterEach(() => void jest.useRealTimers())

const mockPhone = { vibrate: jest.fn(), vibrateByPattern: jest.fn() }
jest.mock('react-native/src/private/specs_DEPRECATED/modules/NativeVibration', () => ({
  __esModule: true,
  default: mockPhone,
}))
jest.mock('react-native/Libraries/Vibration/Vibration', () =>
  jest.requireActual('react-native/Libraries/Vibration/Vibration'),
)

test('a win vibrates three times', () => {
  jest.useFakeTimers({ now: 0 })
  const starts: number[] = []
  mockPhone.vibrate.mockImplementation(() => void starts.push(Date.now()))

  vibration.vibrate([300, 300, 300, 300, 600])
  jest.advanceTimersByTime(5 * SECOND)
  if (os === 'ios') expect(starts).toEqual([0, 600, 1200])
  else expect(mockPhone.vibrateByPattern).toHaveBeenCalledWith([0, 300, 300, 300, 300, 600], -1)
})

test('a screen reader says an error when it appears', () => {
  const { announceForAccessibilityWithOptions: say } = jest.mocked(AccessibilityInfo)
  render(createElement(ErrorMessage, {}))
  expect(say).not.toHaveBeenCalled()
  screen.rerender(createElement(ErrorMessage, { errorValue: 'Enter a valid email' }))
  expect(say).toHaveBeenCalledWith('Enter a valid email', { queue: true })
})

test('the browser is asked for its user-agent once a month, and only when the app is left', async () => {
  jest.useFakeTimers({ now: Date.parse('2026-01-01') })
  jest.mocked(getCarrier).mockResolvedValue('A carrier')
  const ask = jest.mocked(getUserAgent).mockResolvedValue('Mozilla/5.0')
  async function visit() {
    rememberedFacts()
    const [, report] = jest.mocked(AppState.addEventListener).mock.lastCall!
    await jest.advanceTimersByTimeAsync(20 * SECOND)
    const askedBefore = ask.mock.calls.length
    report('background')
    await jest.advanceTimersByTimeAsync(SECOND)
    return [askedBefore, ask.mock.calls.length]
  }

  expect(await visit()).toEqual([0, 1])
  expect(rememberedFacts()).toMatchObject({ userAgent: 'Mozilla/5.0', carrier: 'A carrier' })
  expect(await visit()).toEqual([1, 1])
  jest.setSystemTime(Date.now() + 31 * DAY)
  expect(await visit()).toEqual([1, 2])
})

test('a picture that failed is asked for again until it shows, where the phone does not do so by itself', () => {
  jest.useFakeTimers()
  const reload = jest.spyOn(Image.prototype, 'reloadAsync').mockRejectedValue(new Error('No view'))
  const show = (uri: string) => createElement(CachedImage, { uri, onLoad() {} })
  const after = (event: 'onError' | 'onLoad', wait: number) => {
    reload.mockClear()
    screen.UNSAFE_getByType(Image).props[event]()
    jest.advanceTimersByTime(wait)
    return reload.mock.calls.length
  }
  const once = os === 'ios' ? 1 : 0

  render(show('a.png'))
  expect(after('onError', 10 * SECOND)).toBe(once)
  expect(after('onError', 19 * SECOND)).toBe(0)
  expect(after('onLoad', MINUTE)).toBe(0)

  expect(after('onError', 9 * SECOND)).toBe(0)
  screen.rerender(show('b.png'))
  jest.advanceTimersByTime(MINUTE)
  expect(reload).not.toHaveBeenCalled()
  expect(after('onError', 10 * SECOND)).toBe(once)
  screen.unmount()
})

testOn('ios')(
  'a location prompt that vanished while the phone was locked comes back, and one in sight does not',
  async () => {
    const request = jest.mocked(requestForegroundPermissionsAsync)
    const changeTo = (...states: string[]) => {
      const [, listener] = jest.mocked(AppState.addEventListener).mock.lastCall!
      for (const state of states) listener(state as 'active')
    }
    request.mockReturnValueOnce(new Promise(() => {}))
    const answer = permissions.request('locationWhenInUse')
    changeTo('inactive', 'active')
    expect(request).toHaveBeenCalledTimes(1)

    request.mockResolvedValueOnce({ granted: true } as LocationPermissionResponse)
    changeTo('inactive', 'background', 'inactive', 'active')
    expect(request).toHaveBeenCalledTimes(2)
    expect(await answer).toBe('granted')
  },
)

testOn('android')('only "OK" leads from the explanation of notifications to the prompt', async () => {
  register(AlertModule, alert)
  NativeModules.PermissionsAndroid = { shouldShowRequestPermissionRationale: async () => true }
  const request = jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue('granted')
  const texts = { title: 'Why', message: '', buttonNeutral: 'Later', buttonNegative: 'Cancel', buttonPositive: 'OK' }
  const press = (position: number) => {
    jest.spyOn(Alert, 'alert').mockImplementation((_title, _text, buttons) => buttons![position].onPress!())
    return permissions.request('POST_NOTIFICATIONS', texts)
  }

  expect([await press(0), await press(1)]).toEqual(['denied', 'denied'])
  expect(request).not.toHaveBeenCalled()
  expect(await press(2)).toBe('granted')
})
