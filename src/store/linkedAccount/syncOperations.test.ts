import { expect, test } from 'vitest'
import { retailersOf } from '../../../server/api/receipts'
import { linkedShop } from '../../../simulator/linkedShop'
import { startTestApp } from '../../../simulator/startTestApp'
import { thisMonday } from '../../utils/dates'
import { syncReceipts } from './syncOperations'

test('a sync that never arrived is not taken for an earlier one that has not been read yet', async () => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  dispatch(linkedShop('target'))
  retailersOf(server.account('ann')).syncs.push({ retailer: 'target', week: thisMonday() })
  server.next('POST /receipts/sync/', 'offline')
  await dispatch(syncReceipts({ retailer: 'target', userId: 1001, lookbackPeriod: 7, chunkMax: 730 }))
  expect(state().modal.id).toBe('OutcomeOpen')
})

test.each([
  { what: 'with receipts', outcome: 'receipts' },
  { what: 'without receipts', outcome: 'none' },
  { what: 'whose answer is lost', outcome: 'receipts', fault: 'lost' as const },
])('after a sync $what, the weekly bonus is known to be paid', async ({ outcome, fault }) => {
  const { dispatch, state, server, phone } = await startTestApp({ user: 'ann' })
  dispatch(linkedShop('target'))
  phone.next('Microblink.pullReceiptsForRetailer', outcome)
  if (fault) server.next('POST /receipts/sync/', fault)
  await dispatch(syncReceipts({ retailer: 'target', userId: 1001, lookbackPeriod: 7, chunkMax: 730 }))
  await expect.poll(() => state().linkedAccount.linkedRetailers.target?.hasEarnedWeeklyBonus).toBe(true)
})
