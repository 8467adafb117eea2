import { expect, test, vi } from 'vitest'
import type { TaskRecord, TaskType } from '../../api/records/task'
import * as taskTypes from '../../api/records/taskTypes'
import { EMOJI } from '../../components/icons/emoji.gen'
import { CATEGORY_TO_EMOJI } from './categoryEmoji'
import { detailOfTask, titleOfTask } from './taskRowRules'
import { claimableTasks, getTaskEmoji } from './taskRules'
import { aPurchase, aTask } from './tasks.testSetup'

test('what is paid without a claim, claimed already or of an unknown kind is not offered', () => {
  const types = [...Object.values(taskTypes), 'newer_kind' as TaskType]
  const offered = claimableTasks(types.map((type) => aTask(type))).map(({ type }) => type)

  expect(types.filter((type) => !offered.includes(type)).join(' ')).toBe(
    'referral link_bank_account link_retailer_account cashout receipt_scan receipt_activation_bonus ' +
      'scan_week_streak_bonus scan_volume_bonus link_email webextension_install_bonus newer_kind',
  )
  expect(claimableTasks([aTask('survey', { isCompleted: true })])).toEqual([])
})

test('the newest comes first, and a purchase counts by the day that it was made', () => {
  const tasks = [
    aTask('survey', { id: 1, createdAt: 'no date' }),
    aPurchase({ date: '2025-03-01' }, { id: 2, createdAt: '2025-03-04' }),
    aTask('survey', { id: 3, createdAt: '2025-03-03' }),
    aTask('email_sync', { id: 4, createdAt: '2025-03-03' }),
  ]
  expect(claimableTasks(tasks).map(({ id }) => id)).toEqual([3, 4, 2, 1])
})

test.each<[string, TaskRecord]>([
  ['shopping_trolley', aPurchase({ category: ['Shops', 'Supermarkets and Groceries'] })],
  ['flag-gr', aPurchase({ category: ['Greek'] }, { type: 'transaction_survey' })],
  ['moneybag', aPurchase({ category: ['Shops', 'supermarkets and groceries'] })],
  ['moneybag', aPurchase({ category: ['constructor'] })],
  ['moneybag', aPurchase({ category: [] })],
  ['moneybag', aPurchase({ category: undefined })],
  ['moneybag', aPurchase({ category: ['Greek'] }, { type: 'email_sync' })],
])('emoji %# is %s', (emoji, task) => {
  expect(getTaskEmoji(task)).toBe(emoji)
})

test('every category has an emoji that can be drawn', () => {
  expect(CATEGORY_TO_EMOJI.size).toBe(524)
  expect([...CATEGORY_TO_EMOJI.values()].filter((name) => !EMOJI.has(name))).toEqual([])
})

const offer = (type: 'game' | 'action', displayName: string) =>
  aTask('offer_wall_native', {
    userNativeOfferEarning: {
      NativeOfferId: 1,
      NativeOffer: { type, name: 'Gem Lagoon', multiGoal: true },
      NativeOfferGoal: { displayName, goalNumber: 1 },
    },
  })

const receipt = (total: number) => aTask('email_receipt', { Receipt: { receiptDate: '2025-02-27', total } })

test.each<[string | undefined, object | undefined, TaskRecord]>([
  ['· $13 · 03/02', { emoji: 'coffee' }, aPurchase({ amount: 12.5, date: '2025-03-02', category: ['Cafe'] })],
  ['03/04 · Auto sync', { retailer: 'target' }, aTask('retailer_sync', { retailer: 'target' })],
  ['03/04 · Auto sync', undefined, aTask('retailer_weekly')],
  ['· $49 · 02/27', { picture: 'gmail' }, receipt(48.5)],
  ['02/27', { picture: 'gmail' }, receipt(0)],
  ['· 03/05', { picture: 'heartGold' }, aTask('googlefit_weekly', { createdAt: '2025-03-05' })],
  ['· Thursday', { picture: 'heartGold' }, aTask('healthkit_weekly', { createdAt: '2025-03-06' })],
  ['· 03/11', { picture: 'heartGold' }, aTask('healthkit_weekly', { createdAt: '2025-03-11' })],
  ['· Open the second shop...', { emoji: 'joystick' }, offer('game', 'Open the second shop today')],
  ['· Rewarded Games', { emoji: 'joystick' }, offer('game', '')],
  ['· Rewarded Offers', { emoji: 'zap' }, offer('action', 'Sign up')],
  ['· App reward', { emoji: 'stopwatch' }, aTask('android_apps_usage_daily')],
  [undefined, undefined, aTask('offer_wall_native')],
  [undefined, undefined, aTask('transaction')],
])('row %# reads "%s"', (text, sign, task) => {
  vi.setSystemTime('2025-03-04T23:00:00')
  const detail = detailOfTask(task)
  expect([detail?.text, detail?.sign]).toEqual([text, sign])
})

test("a streak's row moves the server's words under a title of its own", () => {
  const streak = aTask('gaming_week_streak_bonus', { description: 'Week 3' })
  expect([titleOfTask(streak), detailOfTask(streak)?.text]).toEqual(['Gaming Streak', '· Week 3'])
})
