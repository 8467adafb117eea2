import { afterEach, expect, test, vi } from 'vitest'
import type { Account } from '../../../server/accounts'
import { checklistOf } from '../../../server/api/checklist'
import { cardsOf } from '../../../server/api/linking'
import { retailersOf } from '../../../server/api/receipts'
import { referralOf, settleReferrals } from '../../../server/api/referral'
import { award, tasksOf } from '../../../server/api/tasks'
import type { Fault } from '../../../server/faults'
import { startStore, startTestApp } from '../../../simulator/startTestApp'
import { DAY } from '../../utils/time'
import { deleteAccount, logout } from '../auth/authOperations'
import type { AppThunk } from '../createAppAsyncThunk'
import {
  getActiveChecklist,
  markAmazonRetailerLinkedForDataLinkChecklist,
  markWalmartRetailerLinkedForDataLinkChecklist,
} from '../dataLinkChecklist/dataLinkChecklistOperations'
import { getLinkedAccounts } from '../linkedAccount/cards/cardOperations'
import { linkCardWithBonus } from '../linkedAccount/cards/linkCard'
import { reportRoverLink } from '../linkedAccount/reportLink'
import { collectOwedDataReward } from '../policyAuthorization/collectDataReward'
import { addAwaitedCode, addReferralCode } from '../referral/referralOperations'
import { markWeeklyErrorEarning } from '../retailerErrorExperiment/retailerErrorExperimentOperations'
import { claimTask, getTasks } from '../task/taskOperations'
import { endingOf } from './owedRules'
import { surveyAnswered } from './owedSection'
import { hasDueReports, sendOwed } from './sendOwed'

type Case = { report: () => AppThunk<unknown>; call: string; counted: (account: Account) => number }

const has = (found: boolean) => Number(found)
const paid = (account: Account, paidType: string) =>
  tasksOf(account).history.filter(({ type }) => type === paidType).length
const shopLink: Case = {
  report: () => reportRoverLink('target'),
  call: 'POST /receipts/accountLink',
  counted: (account) => paid(account, 'link_retailer_account'),
}
const invitation: Case = {
  report: () => addReferralCode({ referringUserID: 1001, firstName: 'Ben', lastName: 'Ortiz' }),
  call: 'POST /referral/add',
  counted: (account) => referralOf(account).pending.length,
}
const code: Case = {
  report: () => addAwaitedCode('ANN1001'),
  call: 'GET /referral/info',
  counted: invitation.counted,
}
const repair: Case = {
  report: () => markWeeklyErrorEarning({ retailerId: 'target' }),
  call: 'POST /retailer-error-earnings/:retailer/weekly',
  counted: (account) => retailersOf(account).repairs.length,
}
const amazonLink: Case = {
  report: () => markAmazonRetailerLinkedForDataLinkChecklist(),
  call: 'POST /datalink/markAmazonLinkAsComplete',
  counted: (account) => has(checklistOf(account).done.has('retailer_amazon_link')),
}
const walmartLink: Case = {
  report: () => markWalmartRetailerLinkedForDataLinkChecklist(),
  call: 'POST /datalink/markWalmartLinkAsComplete',
  counted: (account) => has(checklistOf(account).done.has('retailer_walmart_link')),
}
const cardBonus: Case = {
  report: () => linkCardWithBonus({ publicToken: 'public', metadata: { accounts: [], linkSessionId: 's' } }),
  call: 'POST /tasks/claimBankLinkBonus',
  counted: (account) => paid(account, 'link_bank_account'),
}
const dataReward: Case = {
  report: () => collectOwedDataReward(),
  call: 'POST /policyAuthorization/claimDataTask',
  counted: (account) => paid(account, 'data_dividends'),
}
const CASES = Object.entries({
  shopLink,
  invitation,
  code,
  repair,
  amazonLink,
  walmartLink,
  cardBonus,
  dataReward,
})

afterEach(() => void vi.useRealTimers())

async function start() {
  const app = await startTestApp({ user: 'ben' })
  await app.dispatch(getLinkedAccounts())
  return { ...app, ben: app.server.account('ben') }
}

test.each(CASES)(
  'what failed to arrive (%s) is sent after a restart, for its person only, and counts once',
  async (_, { report, call, counted }) => {
    const { server, dispatch, persistor, ben } = await start()
    const endOutage = server.always(call, 503)
    await dispatch(report())
    await dispatch(logout({ isUserInitiated: true }))
    await persistor.flush()
    endOutage()

    const restarted = await startStore()
    await restarted.signIn('ann')
    const sent = server.calls(call).length
    expect(hasDueReports(restarted.state())).toBe(false)
    await restarted.dispatch(sendOwed())
    expect([server.calls(call).length, counted(ben)]).toEqual([sent, 0])

    await restarted.dispatch(logout({ isUserInitiated: true }))
    await restarted.signIn('ben')
    await restarted.dispatch(getLinkedAccounts())
    await restarted.dispatch(sendOwed())
    expect([counted(ben), hasDueReports(restarted.state())]).toEqual([1, false])
    await expect.poll(() => restarted.state().auth.currentUser.points).toBe(ben.user.points)
  },
)

test.each(CASES)('what arrived without an answer (%s) counts once', async (_, { report, call, counted }) => {
  const { server, dispatch, state, ben } = await start()
  const endOutage = server.always(call, 'lost')
  const reads = ['/receipts/linkBonus/', '/tasks/all', '/referral/pending', '/retailer-error-earnings/ineligible']
  const cutOff = reads.map((read) => server.always(`GET ${read}`, 400))
  await dispatch(report())
  expect(hasDueReports(state())).toBe(true)
  for (const end of [endOutage, ...cutOff]) end()

  await dispatch(sendOwed())
  expect([counted(ben), hasDueReports(state())]).toEqual([1, false])
})

const ALL = CASES.map(([name]) => name)
test.each<[Fault, string[]]>([
  // The server has no reason to refuse a bonus for a card.
  [400, ['cardBonus']],
  [404, ['cardBonus']],
  [{ status: 404, body: 'default backend - 404' }, ALL],
  [408, ALL],
  [429, ALL],
  // That is also its answer to a code that it does not know.
  [500, ALL.filter((name) => name !== 'code')],
])('after the answer %j, what is still owed is %j', async (fault, owed) => {
  const { server, dispatch, state } = await start()
  const kept: string[] = []
  for (const [name, { report, call }] of CASES) {
    const endFault = server.always(call, fault)
    const before = state().owed.list
    await dispatch(report())
    if (state().owed.list.some((entry) => !before.includes(entry))) kept.push(name)
    endFault()
  }
  expect(kept).toEqual(owed)
})

test('a report that hangs is not sent again meanwhile, and holds up no other', async () => {
  const { server, dispatch, ben } = await start()
  server.next(shopLink.call, 'silent')
  void dispatch(shopLink.report())
  server.next(repair.call, 500)
  await dispatch(repair.report())

  void dispatch(sendOwed())
  await expect.poll(() => repair.counted(ben)).toBe(1)
  expect(server.calls(shopLink.call)).toHaveLength(1)
})

test('two shops that are repaired in one outage are both paid', async () => {
  const { server, dispatch, ben } = await start()
  const endOutage = server.always(repair.call, 500)
  for (const retailerId of ['target', 'kroger']) await dispatch(markWeeklyErrorEarning({ retailerId }))
  endOutage()
  await dispatch(sendOwed())
  expect(repair.counted(ben)).toBe(2)
})

test('an invitation whose answer was lost is not sent again once both have been paid', async () => {
  const { server, dispatch, state, ben } = await start()
  server.next(invitation.call, 'lost')
  await dispatch(invitation.report())
  cardsOf(ben).hasEverLinked = true
  settleReferrals(ben, server.accounts)
  expect(referralOf(ben).pending).toEqual([])
  for (let purchase = 0; purchase < 25; purchase++)
    award(ben, { type: 'transaction', amount: 1, description: 'Corner Market' })

  await dispatch(sendOwed())
  expect(server.calls(invitation.call)).toHaveLength(1)
  expect(state()).toMatchObject({ owed: { list: [] }, referral: { isAccepted: true } })
})

test("a week's reward lapses on Monday, and the next week's takes its place", async () => {
  const { server, dispatch, state, ben } = await start()
  server.next(repair.call, 500)
  await dispatch(repair.report())
  vi.setSystemTime(Date.now() + 7 * DAY)
  expect(hasDueReports(state())).toBe(false)

  server.next(repair.call, 500)
  await dispatch(repair.report())
  await dispatch(sendOwed())
  expect([repair.counted(ben), state().owed.list]).toEqual([1, []])
})

test('a challenge shows a linked account as soon as the server has heard of it', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  const endOutage = server.always(amazonLink.call, 'offline')
  await dispatch(amazonLink.report())
  endOutage()
  await dispatch(getActiveChecklist())
  await dispatch(sendOwed())
  await expect
    .poll(() => state().dataLinkChecklist.activeCheckList?.UserDataLinkLevelTasks.at(-1))
    .toEqual({ taskType: 'retailer_amazon_link', isCompleted: true })
})

test('nothing is owed to a deleted account, and the next person loses nothing', async () => {
  const { server, dispatch, state, signIn } = await start()
  server.always(repair.call, 500)
  await dispatch(repair.report())
  await dispatch(logout({ isUserInitiated: true }))
  await signIn('ann')
  await dispatch(repair.report())
  await dispatch(deleteAccount())
  expect(state().owed.list).toMatchObject([{ userId: 1002 }])
})

test('an answered survey is remembered for its person only, until it is paid', async () => {
  const { dispatch, persistor, state } = await startTestApp({ user: 'ann' })
  const [task] = (await dispatch(getTasks()).unwrap()).tasks
  dispatch(surveyAnswered({ userId: state().auth.currentUser.id!, taskId: task.id, ending: 'submitted' }))
  await dispatch(logout({ isUserInitiated: true }))
  await persistor.flush()

  const restarted = await startStore()
  const remembered = () => endingOf(restarted.state(), task.id)
  await restarted.signIn('ben')
  expect(remembered()).toBeUndefined()
  await restarted.dispatch(logout({ isUserInitiated: true }))
  await restarted.signIn('ann')
  expect(remembered()).toBe('submitted')
  await restarted.dispatch(claimTask(task))
  expect(remembered()).toBeUndefined()
})
