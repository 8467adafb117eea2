import { expect, jest, test } from '@jest/globals'
import { render, screen } from '@testing-library/react-native/pure'
import { createElement } from 'react'
import { AccessibilityInfo, Platform } from 'react-native'
import { ErrorMessage } from '../../src/components/feedback/ErrorMessage'
import { setPlatform } from '../../src/utils/platform'
import { SECOND } from '../../src/utils/time'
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
