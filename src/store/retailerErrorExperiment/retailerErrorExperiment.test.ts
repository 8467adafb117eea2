import { expect, test, vi } from 'vitest'
import { getIneligibleRetailers } from './retailerErrorExperimentOperations'
import { retailerErrorExperimentReducer as reduce, updateWeekStart } from './retailerErrorExperimentSection'

test('a repair can be rewarded again from Monday on', () => {
  vi.setSystemTime(new Date(2025, 2, 9, 23, 59))
  const sunday = reduce(undefined, getIneligibleRetailers.fulfilled(['amazon'], ''))
  expect(sunday.currentWeekStart).toBe('2025-03-03')
  expect(reduce(sunday, updateWeekStart())).toBe(sunday)

  vi.setSystemTime(new Date(2025, 2, 10))
  expect(reduce(sunday, updateWeekStart())).toEqual({
    currentWeekStart: '2025-03-10',
    ineligibleRetailers: [],
    weeklyErrorEarnings: { amazon: { hasEarnedThisWeek: false, lastEarningDate: '', weekStartDate: '2025-03-10' } },
  })
})
