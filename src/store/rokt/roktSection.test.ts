import { expect, test } from 'vitest'
import { roktReducer, saveDealStartDate, setHasClickedOnDeal } from './roktSection'

test('only a new window makes an opened deal new again', () => {
  const start = saveDealStartDate('2026-05-07')
  const state = [start, setHasClickedOnDeal({ hasClickedOnDeal: true }), start].reduce(
    roktReducer,
    roktReducer(undefined, { type: '' }),
  )
  expect(state.hasClickedOnDeal).toBe(true)
  expect(roktReducer(state, saveDealStartDate('2026-05-14')).hasClickedOnDeal).toBe(false)
})
