import { afterEach, expect, jest, test } from '@jest/globals'
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native/pure'
import { createElement } from 'react'
import { SheetHeader } from '../../src/components/sheets/SheetHeader'
import { ProfileField } from '../../src/pages/Profile/components/ProfileField'

afterEach(cleanup)

test('the cross of a scrolled sheet takes a tap whose finger moves a little', async () => {
  const onClose = jest.fn()
  render(createElement(SheetHeader, { title: 'Cash Out Limit', onClose }))
  await act(async () => {})
  const cross = screen.getByRole('button', { name: 'Close' })
  const touchAt = (pageY: number) => ({
    nativeEvent: { pageX: 350, pageY },
    dispatchConfig: { registrationName: 'onResponderGrant' },
    // React Native still measures the header where it was before the scroll by 200.
    currentTarget: { measure: (report: (...place: number[]) => void) => report(0, 0, 28, 28, 340, -100) },
    persist() {},
  })
  fireEvent(cross, 'responderGrant', touchAt(110))
  fireEvent(cross, 'responderMove', touchAt(112))
  fireEvent(cross, 'responderRelease', touchAt(112))
  expect(onClose).toHaveBeenCalledTimes(1)
})

test('a name whose last letters come together with "Done" is saved whole', async () => {
  const onSave = jest.fn(async () => {})
  render(createElement(ProfileField, { label: 'First Name', stored: 'Jon', onSave }))
  const field = screen.getByLabelText('First Name')
  await act(async () => {
    fireEvent.changeText(field, 'Jona')
    fireEvent.changeText(field, 'Jonas')
    fireEvent(field, 'submitEditing')
  })
  expect(onSave).toHaveBeenCalledWith('Jonas')
})
