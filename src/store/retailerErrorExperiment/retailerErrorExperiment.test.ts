import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { addDays } from '../../utils/dates'
import { getIneligibleRetailers, updateWeekStart } from './retailerErrorExperimentOperations'
import { retailerErrorExperimentReducer as reduce } from './retailerErrorExperimentSection'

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

test('last week’s repair does not hide this week’s', async () => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  server.next('GET /retailer-error-earnings/ineligible', { status: 200, body: { ineligibleRetailers: ['amazon'] } })
  await dispatch(getIneligibleRetailers())
  vi.setSystemTime(addDays(Date.now(), 7))
  await dispatch(getIneligibleRetailers())
  expect(state().retailerErrorExperiment.weeklyErrorEarnings.amazon).toMatchObject({ hasEarnedThisWeek: false })
})
