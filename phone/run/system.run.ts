import { expect, jest, test } from '@jest/globals'
import { Platform } from 'react-native'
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
