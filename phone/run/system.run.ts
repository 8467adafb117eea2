import { expect, jest, test } from '@jest/globals'
import { render, screen } from '@testing-library/react-native/pure'
import { createElement } from 'react'
import { AccessibilityInfo, AppState, Platform } from 'react-native'
import { getCarrier, getUserAgent } from 'react-native-device-info'
import { ErrorMessage } from '../../src/components/feedback/ErrorMessage'
import { setPlatform } from '../../src/utils/platform'
import { DAY, SECOND } from '../../src/utils/time'
import { rememberedFacts } from '../rememberedFacts'
import { vibration } from '../system'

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
  setPlatform({ os: Platform.OS as 'ios' | 'android', inBrowser: false })

  vibration.vibrate([300, 300, 300, 300, 600])
  jest.advanceTimersByTime(5 * SECOND)
  if (Platform.OS === 'ios') expect(starts).toEqual([0, 600, 1200])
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
