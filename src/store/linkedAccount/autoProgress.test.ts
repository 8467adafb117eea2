import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { addDays } from '../../utils/dates'
import { autoProgressOneRetailer } from './autoProgress'

const user = { createdAt: '2025-06-01T12:00:00.000Z' }
const linked = { status: 'LINKED' } as const
const finished = { ...linked, finishedSmoothHistorical: true }

test.each([
  { retailer: 'target', record: linked, cutoffDate: undefined, starts: true },
  { retailer: 'target', record: finished, cutoffDate: '2025-01-01', starts: false },
  {
    retailer: 'walmart',
    record: { ...finished, numberOfTimesMicroblinkReturnsZero: 2 },
    cutoffDate: '2025-01-01',
    starts: true,
  },
  {
    retailer: 'walmart',
    record: { ...finished, numberOfTimesMicroblinkReturnsZero: 3 },
    cutoffDate: '2025-01-01',
    starts: false,
  },
  { retailer: 'walmart', record: finished, cutoffDate: '2026-01-01', starts: false },
])('on iOS the history of $retailer is collected: $starts (%#)', async ({ retailer, record, cutoffDate, starts }) => {
  const { phone } = await startTestApp({ os: 'ios' })
  const linkedRetailers = { [retailer]: record }
  autoProgressOneRetailer({ user, linkedRetailers, roverLinkedRetailers: {}, sync: vi.fn(), cap: 3, cutoffDate })
  expect(phone.callsTo('Microblink.smoothSync')).toHaveLength(Number(starts))
})

test('on Android only Rover collects, from where each unfinished history stopped', async () => {
  const { phone } = await startTestApp({ os: 'android' })
  const sync = vi.fn()
  const syncedDaysAgo = (days: number) => ({ ...linked, lastRefreshDate: addDays(Date.now(), -days).toISOString() })
  const [walmart, syncedTomorrow] = [10, -1].map(syncedDaysAgo)
  autoProgressOneRetailer({
    user,
    linkedRetailers: { kroger: linked },
    roverLinkedRetailers: { amazon: syncedTomorrow, walmart, target: finished, costco: linked, sams_club: linked },
    roverRetailers: ['amazon', 'walmart', 'target', 'starbucks', 'sams_club'],
    sync,
  })
  expect(sync.mock.calls).toEqual([
    [syncedTomorrow, 730],
    [walmart, 10],
    [linked, 730],
  ])
  expect(phone.callsTo('Microblink.smoothSync')).toEqual([])
})
