import { expect, onTestFinished, test, vi } from 'vitest'
import { checklistOf } from '../../../server/api/checklist'
import { startTestApp } from '../../../simulator/startTestApp'
import { DataLinkTasks } from '../../api/records/checklist'
import { restored } from '../persistence'
import {
  activateFirstChecklist,
  claimBonusForChecklist,
  getActiveChecklist,
  markAmazonRetailerLinkedForDataLinkChecklist,
  refreshActiveChecklistForTask,
} from './dataLinkChecklistOperations'

const EVERY_TASK = Object.values(DataLinkTasks)
const claimBonus = () => claimBonusForChecklist({ isNewVersionWithoutSavingsSurvey: true })

test('the challenge runs from unlocking to the last bonus, each with one call', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ben' })
  const checklist = () => state().dataLinkChecklist
  await dispatch(getActiveChecklist())
  expect(checklist()).toMatchObject({ showDataLinkChecklistExperience: true, activeCheckList: null })

  await Promise.all([dispatch(activateFirstChecklist()), dispatch(activateFirstChecklist())])
  await expect(dispatch(claimBonus()).unwrap()).rejects.toBe('unknown')
  expect(checklist()).toMatchObject({ activeCheckList: { level: 1 }, activateFirstChecklistRequestStatus: 'SUCCESS' })

  checklistOf(server.account('ben')).done = new Set(EVERY_TASK)
  for (const level of [1, 2, 3]) {
    const [claimed] = await Promise.all([dispatch(claimBonus()), dispatch(claimBonus())])
    expect(claimed.payload).toMatchObject({ completedLevel: { level, Task: { amount: level * 100 } } })
  }

  expect(checklist()).toMatchObject({ showDataLinkChecklistExperience: false, activeCheckList: null })
  expect(server.calls('POST /datalink/:step')).toHaveLength(1 + 1 + 3)
  await expect.poll(() => state().auth.currentUser.points).toBe(1250 + 600)
})

test('who has done Level 1 already gets its bonus in place of the challenge', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ben' })
  checklistOf(server.account('ben')).done = new Set(EVERY_TASK)
  await dispatch(getActiveChecklist())

  await expect(dispatch(activateFirstChecklist()).unwrap()).rejects.toMatchObject({
    pointsAwarded: 100,
    taskToDisplayInSuccessModal: ['data_dividends_opt_in', 'intro_survey', 'retailer_amazon_link'],
  })
  expect(state().dataLinkChecklist).toMatchObject({
    showDataLinkChecklistExperience: false,
    activeChecklistRequestStatus: 'NOT_STARTED',
    activateFirstChecklistRequestStatus: 'ERROR',
  })
  await expect.poll(() => state().auth.currentUser.points).toBe(1350)
})

test('a bonus whose answer is lost shows as paid, with the next level', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  checklistOf(server.account('ann')).done = new Set(EVERY_TASK)
  server.next('POST /datalink/claimBonus', 'lost')

  await dispatch(claimBonus())

  await expect.poll(() => state().dataLinkChecklist.activeCheckList?.level).toBe(2)
  await expect.poll(() => state().auth.currentUser.points).toBe(4300)
})

test('after a claimed bonus the card shows what the server says then, not what it said before', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  const checklist = checklistOf(server.account('ann'))
  checklist.done = new Set(EVERY_TASK)
  const releaseStatus = server.hold('GET /datalink/status')
  const old = dispatch(getActiveChecklist())
  await expect.poll(() => server.calls('GET /datalink/status')).toHaveLength(1)

  const releaseClaim = server.hold('POST /datalink/claimBonus')
  const claim = dispatch(claimBonus())
  await expect.poll(() => checklist.level).toBe(2)
  checklist.done = new Set()
  releaseClaim()
  await claim
  releaseStatus()
  await old

  expect(state().dataLinkChecklist.activeCheckList).toMatchObject({
    level: 2,
    UserDataLinkLevelTasks: expect.arrayContaining([{ taskType: 'retailer_walmart_link', isCompleted: false }]),
  })
})

test.each([
  ['LINKED', { isAmazonLinked: true, isWalmartLinked: true }],
  ['ERROR', { isAmazonLinked: false, isWalmartLinked: false }],
] as const)('a store counts as linked whichever partner is to serve it (%s)', async (status, linked) => {
  const experiments = { ROVER_RETAILERS_IOS: { name: 'control', value: { retailers: ['walmart'] } } }
  const { dispatch, server, state } = await startTestApp({ user: 'ben', experiments })
  const links = { linkedRetailers: { walmart: { status } }, roverLinkedRetailers: { amazon: { status } } }
  dispatch(restored({ linkedAccount: { ...state().linkedAccount, ...links } }))

  await dispatch(activateFirstChecklist())

  expect(server.calls('POST /datalink/activate')[0].body).toEqual({ ...linked, isNewVersionWithoutSavingsSurvey: true })
})

test('only a task of the running level fetches it again, and a failed fetch keeps it', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  onTestFinished(() => void vi.useRealTimers())
  const later = () => vi.setSystemTime(Date.now() + 3000)
  const amazon = () => state().dataLinkChecklist.activeCheckList?.UserDataLinkLevelTasks.at(-1)
  await dispatch(getActiveChecklist())
  await dispatch(markAmazonRetailerLinkedForDataLinkChecklist())

  later()
  await dispatch(refreshActiveChecklistForTask('location_rewards'))
  expect(server.calls('GET /datalink/status')).toHaveLength(1)
  await dispatch(refreshActiveChecklistForTask('retailer_amazon_link'))

  later()
  server.next('GET /datalink/status', 'empty')
  await dispatch(getActiveChecklist())
  expect(state().dataLinkChecklist.activeChecklistRequestStatus).toBe('ERROR')
  expect(amazon()).toEqual({ taskType: 'retailer_amazon_link', isCompleted: true })
})

test.each(['lost', 'twice'] as const)('an unlocking with the fault "%s" ends on Level 1', async (fault) => {
  const { dispatch, server, state } = await startTestApp({ user: 'ben' })
  await dispatch(getActiveChecklist())
  server.next('POST /datalink/activate', fault)

  await dispatch(activateFirstChecklist())

  await expect
    .poll(() => state().dataLinkChecklist)
    .toMatchObject({ showDataLinkChecklistExperience: true, activeCheckList: { level: 1 } })
})
