import { expect, jest, test } from '@jest/globals'
import type { BottomSheetModal } from '@gorhom/bottom-sheet'
import { act, renderHook } from '@testing-library/react-native/pure'
import { Keyboard } from 'react-native'
import { useSheetModal } from '../../src/components/sheets/useSheetModal'
import { BackKey } from '../../src/native/BackKey'
import { register } from '../../src/native/nativeModule'
import { SECOND } from '../../src/utils/time'

test('a sheet that never reports anything is moved into sight, and opens again after it was closed', () => {
  jest.useFakeTimers()
  register(BackKey, { onBackPress: () => () => {} })
  const { result } = renderHook(() => useSheetModal())
  const modal = { present: jest.fn(), snapToIndex: jest.fn(), dismiss: jest.fn() }
  result.current.modalProps.ref.current = modal as unknown as BottomSheetModal
  const wait = () => act(() => jest.advanceTimersByTime(2 * SECOND))

  const dismissKeyboard = jest.spyOn(Keyboard, 'dismiss')

  act(result.current.open)
  expect(dismissKeyboard).toHaveBeenCalledTimes(1)
  wait()
  expect(modal.snapToIndex.mock.calls).toEqual([[0]])
  act(result.current.close)
  wait()
  expect(modal.dismiss).toHaveBeenCalledTimes(1)
  act(result.current.open)
  expect(modal.present).toHaveBeenCalledTimes(2)
})
