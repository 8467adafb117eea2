import { afterEach, expect, test, vi } from 'vitest'
import type { RecentBill } from '../../api/records/bills'
import { billTexts } from './billRules'

afterEach(() => void vi.useRealTimers())

test.each<[Partial<RecentBill>, object]>([
  [{}, { name: 'Cable', charge: '$45.5 on 06/01', saving: '$55 / year' }],
  [{ amount: 1.25 }, { saving: '$2 / year' }],
  [{ merchantName: '' }, { name: 'CABLE 42' }],
  [{ date: '2025-06-03' }, { charge: '$45.5 on 06/03' }],
  [{ date: '2025-06-04' }, { charge: '$45.5 on Wednesday' }],
  [{ date: '2025-06-08' }, { charge: '$45.5 on Sunday' }],
  [{ date: '2025-06-09' }, { charge: '$45.5 on 06/09' }],
  [{ date: '' }, { charge: '$45.5' }],
])('on Monday, June 2 a bill with %j reads %j', (change, texts) => {
  vi.setSystemTime('2025-06-02T23:00:00')
  const bill = { id: 1, merchantName: 'Cable', name: 'CABLE 42', amount: 45.5, date: '2025-06-01' }
  expect(billTexts({ ...bill, ...change })).toMatchObject(texts)
})
