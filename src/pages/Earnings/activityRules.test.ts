import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { activityOfCashback, activityOfTask, dateLabel, type ActivityItem } from './activityRules'

// Late on a Wednesday evening, local time.
beforeEach(() => void vi.useFakeTimers({ now: new Date('2025-01-15T23:30:00') }))
afterEach(() => void vi.useRealTimers())

const activity = (fields: Partial<ActivityItem>) =>
  activityOfTask({
    id: 1,
    UserId: 1,
    type: 'survey',
    amount: 1234,
    description: 'Harbor Market',
    isCompleted: true,
    createdAt: '2025-01-05T12:00:00',
    ...fields,
  })

const spent = (amount: number) => ({ Transaction: { id: 1, date: '', merchantName: '', category: [], amount } })

test.each([
  ['2025-01-15T00:00:00', 'Today'],
  ['2025-01-14T23:59:00', 'Yesterday'],
  ['2025-01-14', 'Yesterday'],
  ['2025-01-16T00:01:00', 'Tomorrow'],
  ['2025-01-17T00:00:00', 'Friday'],
  ['2025-01-21T23:59:00', 'Tuesday'],
  ['2025-01-22T00:00:00', 'Jan 22'],
  ['2025-01-13T23:59:00', 'Jan 13'],
  ['no date', ''],
])('%s is dated "%s"', (date, label) => expect(dateLabel(date)).toBe(label))

test.each<[Partial<ActivityItem>, string]>([
  [{ type: 'transaction', ...spent(25.5) }, '$26 - Jan 05'],
  [{ type: 'transaction_survey', ...spent(1200.4) }, '$1200 - Jan 05'],
  [{ type: 'transaction', ...spent(-5.5) }, '$-6 - Jan 05'],
  [{ type: 'transaction' }, ' - Jan 05'],
  [{ type: 'linked_account_transaction', ...spent(25) }, 'Bonus - Jan 05'],
  [{ type: 'receipt_scan' }, '📸 - Jan 05'],
  [{ type: 'cashback_v2', commissionTransaction: { orderTotal: 4000 } }, '$40 - Jan 05 - 💸 Boost'],
  [{ type: 'email_receipt', Receipt: { receiptDate: '2025-01-02', total: 48.5 } }, 'E-Receipt - $49 - Jan 02'],
  [{ type: 'email_receipt', Receipt: { receiptDate: '2025-01-02', total: 0 } }, 'E-Receipt - Jan 02'],
  [{ type: 'email_receipt' }, 'E-Receipt - Jan 05'],
])('the line under %j reads "%s"', (fields, subtitle) => expect(activity(fields).subtitle).toBe(subtitle))

test.each<[Partial<ActivityItem>, string | undefined, object | undefined]>([
  [{}, 'CLAIMED', { text: '+1,234 pts', tone: 'earned' }],
  [{ isCompleted: false }, 'PENDING', { text: '1,234 pts', tone: 'pending' }],
  [{ amount: 0 }, 'CLAIMED', undefined],
  [{ amount: 0, isCompleted: false }, 'PENDING', { text: '0 pts', tone: 'pending' }],
  [{ type: 'referral', isCompleted: false }, 'REFERRAL', { text: '1,234 pts', tone: 'pending' }],
  [{ type: 'cashout', amount: -3000 }, undefined, { text: '-3,000 pts', tone: 'paidOut' }],
  [{ type: 'cashout', amount: -3000, isCompleted: false }, 'PENDING', { text: '-3,000 pts', tone: 'paidOut' }],
])('%j has the badge %s and the points %j', (fields, badge, points) => {
  expect(activity(fields)).toMatchObject({ badge, points })
})

test('a cash-out is titled so, with its method below', () => {
  expect(activity({ type: 'cashout', description: 'PayPal' })).toMatchObject({
    title: 'Cashout',
    subtitle: 'PayPal - Jan 05',
  })
})

test('pending cashback without a merchant is a boost', () => {
  expect(activityOfCashback({ id: 1, merchantName: '', amount: 6450, date: '2025-01-15', points: 1280 })).toEqual({
    title: 'Boost',
    subtitle: '$65 - Today - 💸 Boost',
    badge: 'PENDING',
    points: { text: '1,280 pts', tone: 'pending' },
  })
})
