import { expect, test } from 'vitest'
import type { LinkedRetailer } from '../../../store/linkedAccount/linkedRetailer'
import { listingOrder } from '../../../utils/retailers/listingOrder'
import { RETAILER_ORDER } from '../../../utils/retailers/retailers'
import { syncWeeksOf } from './syncHistoryRules'
import { resultLines, type SyncResult } from './syncResultTexts'
import { lastSyncText, lookbackOf, syncRows, type SyncShops } from './syncRowRules'

const march5 = { year: 2025, month: 2, day: 5 }

test.each([
  { last: undefined, now: new Date(2025, 2, 5), days: 7 },
  { last: march5, now: new Date(2025, 2, 5, 23), days: 0 },
  { last: march5, now: new Date(2026, 3, 9, 12), days: 400 },
  { last: march5, now: new Date(2025, 2, 4, 23), days: 7 },
])('a sync on $now after one on $last looks back $days days', ({ last, now, days }) => {
  expect(lookbackOf({ lastRefreshDate: last }, now.getTime())).toBe(days)
})

test('a row names the day of its last sync, and whether that was automatic', () => {
  expect(lastSyncText({ lastRefreshDate: march5, lastSyncType: 'BACKGROUND' })).toBe('Last automatic sync: 03/05')
  expect(lastSyncText({ lastRefreshDate: march5, lastSyncType: 'MANUAL' })).toBe('Last sync: 03/05')
  expect(lastSyncText({ lastRefreshDate: { ...march5, year: 2999 } })).toBe('Sync to earn!')
})

const LINKED = { status: 'LINKED' } as const
const UNLINKED = { amazon: { status: 'UNLINKED' }, target: LINKED } as const
const servedByRover = (amazon: LinkedRetailer) => ({ roverRetailers: ['amazon'], roverLinkedRetailers: { amazon } })

test.each<[string, Partial<SyncShops>, string]>([
  ['a bonus sync comes first, once', { chunkRetailers: ['target'] }, 'target:bonus amazon:LINKED'],
  ['a working link of Rover has no row', { linkedRetailers: UNLINKED, ...servedByRover(LINKED) }, 'target:LINKED'],
  [
    'a broken link of Rover is repaired',
    { linkedRetailers: UNLINKED, ...servedByRover({ status: 'ERROR' }) },
    'amazon:ERROR target:LINKED',
  ],
  [
    "a shop that Rover is to serve keeps Microblink's syncs until Rover has signed in to it",
    { chunkRetailers: ['amazon'], ...servedByRover({ status: 'UNLINKED' }) },
    'amazon:bonus target:LINKED',
  ],
  ['Microblink stands in until Rover has a record', { roverRetailers: ['amazon'] }, 'amazon:LINKED target:LINKED'],
])('on the sync page %s', (_, shops, shown) => {
  const rows = syncRows({
    listed: ['amazon', 'target', 'unknown'],
    chunkRetailers: [],
    linkedRetailers: { amazon: LINKED, target: LINKED },
    roverLinkedRetailers: {},
    roverRetailers: [],
    ...shops,
  })
  expect(rows.map((row) => `${row.retailer}:${row.isBonus ? 'bonus' : row.record.status}`).join(' ')).toBe(shown)
})

test('the experiment adds retailers at the end, each once', () => {
  expect(listingOrder({ additional: ['door_dash', 'cvs'] })).toEqual([...RETAILER_ORDER, 'cvs'])
  expect(listingOrder({ additional: 'cvs' })).toEqual(RETAILER_ORDER)
})

test('the history shows each row under its Sunday, newest first', () => {
  const rows = [{ week: '2025-02-26' }, { week: 'soon' }, { week: '2025-03-05', TaskId: 1 }, { week: '2025-03-03' }]
  expect(syncWeeksOf(rows.map((row) => ({ dataValues: { TaskId: undefined, ...row } })))).toMatchObject([
    { displayedDate: '03/02/2025', hasPoints: true },
    { displayedDate: '03/02/2025', hasPoints: false },
    { displayedDate: '02/23/2025', hasPoints: false },
  ])
})

const task = { amount: 25 }

test.each<[Partial<SyncResult>, string]>([
  [{}, 'Account linked!'],
  [{ task }, 'You just claimed [25pts] from Target'],
  [
    { reward: 500, os: 'android' },
    'You earned [500 pts] for linking your Target account! Sync receipts to earn more. ',
  ],
  [
    { reward: 500, task },
    'You earned [500 pts] for linking your Target account! Open the Zuvi app weekly to automatically earn [5 pts/week].' +
      '\n\nYou also claimed [25pts] on your purchase!',
  ],
  [
    { reward: 1000, task, bonus: { done: 0, remaining: 13 } },
    'You earned a total of [1025 pts]! Continue syncing to earn even more every week.',
  ],
])('the result of a link with %j reads "%s"', (result, line) => {
  expect(resultLines({ retailer: 'target', action: 'Link', weeklyPoints: 5, os: 'ios', ...result })).toEqual([line])
})
