import { expect, test } from 'vitest'
import { DISMISSED, DRAWER_AT_START, drawerHeight, hidden, opened, restored } from './drawerRules'
import type { ConnectionError } from './shared/connectionErrors'

const health: ConnectionError = { id: 'health-error', type: 'health' }
const location: ConnectionError = { id: 'location-error', type: 'location' }

test.each([
  [0, 844, 300],
  [2, 844, 300],
  [3, 844, 365],
  [5, 844, 405],
  [5, 500, 350],
])('%i errors in a window of %i make a drawer of %i', (errors, window, height) => {
  expect(drawerHeight(errors, window)).toBe(height)
})

test('the drawer comes back with what remains, and for good stays away once all is repaired', () => {
  const oneLeft = restored(hidden(opened([health, location])), [location])
  expect(oneLeft).toMatchObject({ isOpen: true, errors: [location] })

  const noneLeft = restored(hidden(oneLeft), [])
  expect(noneLeft).toEqual(DRAWER_AT_START)
  expect(restored(noneLeft, [health]).isOpen).toBe(false)
})

test('a drawer that the user closed does not come back', () => {
  expect(restored(DISMISSED, [health])).toMatchObject({ isOpen: false, errorSession: { userDismissed: true } })
})
