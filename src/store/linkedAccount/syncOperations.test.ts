import { expect, test } from 'vitest'
import { linkedShop } from '../../../simulator/linkedShop'
import { startTestApp } from '../../../simulator/startTestApp'
import { syncReceipts } from './syncOperations'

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
