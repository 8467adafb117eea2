import { expect, test } from 'vitest'
import { addPoints } from '../../server/accounts'
import { dataTaskOf } from '../../server/api/consents'
import { tasksOf } from '../../server/api/tasks'
import { startTestApp } from '../../simulator/startTestApp'
import { GameName } from '../api/records/games'
import { getCurrentUser } from './auth/authOperations'
import { getCashoutInformation } from './cashout/cashoutOperations'
import { linkChatGPTAccount } from './chatGPT/chatGPTOperations'
import type { AppThunk } from './createAppAsyncThunk'
import { createEmailLink } from './emailAccounts/emailAccountsOperations'
import { saveAppleHealthKitConnection, saveGoogleFitConnection } from './health/healthOperations'
import { roverLoginSuccess, roverUnlinkSuccess } from './linkedAccount/linkedAccountSection'
import { linkAccount } from './linkedAccount/microblink/loginOperations'
import { reportRoverLink } from './linkedAccount/reportLink'
import { manualRoverCollect } from './linkedAccount/rover/roverOperations'
import { syncReceipts } from './linkedAccount/syncOperations'
import { collectDataReward } from './policyAuthorization/collectDataReward'
import { scanReceipt } from './receipts/receiptsOperations'
import { markWeeklyErrorEarning } from './retailerErrorExperiment/retailerErrorExperimentOperations'
import { claimBankLinkBonus, claimTask, createAppReview, getAllTasks } from './task/taskOperations'
import { claimVideoFallback } from './video/videoOperations'
import { submitGameResult } from './zuviGame/zuviGameOperations'

const shop = { retailer: 'amazon', userId: 1001 }
const linkShop = () => linkAccount({ ...shop, email: '', password: '', shouldAutoSync: false, shouldShowWebView: true })
const syncShop = () => syncReceipts({ ...shop, lookbackPeriod: 7, chunkMax: 730 })

async function start() {
  const app = await startTestApp({ user: 'ann', os: 'android' })
  // Ann has not had the one-time rewards yet.
  const ann = app.server.account('ann')
  tasksOf(ann).history.length = 0
  dataTaskOf(ann).isClaimed = false
  return {
    ...app,
    shown: () => app.state().auth.currentUser.points,
    held: () => ann.user.points,
  }
}

// Claims, checklist bonuses and cash-outs are covered beside their operations.
test.each<[name: string, change: AppThunk<unknown>, before?: AppThunk<unknown>]>([
  ['an app review', createAppReview({ rating: 3, feedback: 'Good' })],
  ['the reward in place of a video', claimVideoFallback('Home_Screen')],
  ['the bonus for a card', claimBankLinkBonus()],
  ['linking Apple Health', saveAppleHealthKitConnection()],
  ['linking Google Fit', saveGoogleFitConnection()],
  ['a receipt scan', scanReceipt({ receipt: { merchantName: 'Corner Market' } })],
  ['linking a shop', linkShop()],
  ['syncing a shop', syncShop(), linkShop()],
  ['linking a shop through Rover', reportRoverLink('walmart')],
  [
    'a Rover collection',
    manualRoverCollect({ retailer: 'door_dash', results: [], callback() {} }),
    (dispatch) => void dispatch(roverLoginSuccess({ retailer: 'door_dash', account: 'ann' })),
  ],
  ['repairing a shop', markWeeklyErrorEarning({ retailerId: 'amazon' })],
  ['a first inbox', createEmailLink({ email: '' })],
  ['linking ChatGPT', linkChatGPTAccount()],
  ['a won game', submitGameResult({ gameName: GameName.MemoryMatch, isWin: true, duration: 30 })],
  ['the reward for data preferences', collectDataReward(() => {})],
])("after %s the balance shown is the server's", async (_, change, before) => {
  const { dispatch, shown, held } = await start()
  if (before) await dispatch(before)
  await expect.poll(shown).toBe(held())
  const earlier = held()

  await dispatch(change)
  expect(held()).toBeGreaterThan(earlier)
  await expect.poll(shown).toBe(held())
})

test('points that a shop paid while it was being unlinked are shown', async () => {
  const { dispatch, server, shown, held } = await start()
  const call = 'POST /rover/collect'
  const [release, before] = [server.hold(call), held()]
  server.next(call, 'lost')
  dispatch(roverLoginSuccess({ retailer: 'door_dash', account: 'ann' }))
  const collecting = dispatch(manualRoverCollect({ retailer: 'door_dash', results: [], callback() {} }))
  await expect.poll(held).toBeGreaterThan(before)

  dispatch(roverUnlinkSuccess({ retailer: 'door_dash' }))
  release()
  await collecting
  await expect.poll(shown).toBe(held())
})

test('the balance keeps updating while a shop login waits for the user', async () => {
  const { dispatch, server, phone, shown, held } = await start()
  phone.next('Microblink.webviewLoginToRetailer', 'silence')
  void dispatch(linkShop())
  addPoints(server.account('ann'), 70)
  await dispatch(getCurrentUser())
  expect(shown()).toBe(held())

  await dispatch(createAppReview({ rating: 3, feedback: 'Good' }))
  await expect.poll(shown).toBe(held())
})

test.each([
  ['a page of the history', getAllTasks(1), 'GET /tasks/all', getCurrentUser()],
  ['the user', getCurrentUser(), 'GET /user', getAllTasks(1)],
  ['the minimum for a cash-out', getCashoutInformation(), 'GET /cashout', getCurrentUser()],
] as const)(
  '%s that was read before a partner paid does not bring the old balance back',
  async (_, older, call, newer) => {
    const { dispatch, server, shown, held } = await start()
    const release = server.hold(call)
    const before = server.calls(call).length
    const late = dispatch(older as AppThunk<unknown>)
    await expect.poll(() => server.calls(call)).toHaveLength(before + 1)
    addPoints(server.account('ann'), 70)
    await dispatch(newer as AppThunk<unknown>)
    expect(shown()).toBe(held())

    release()
    await late
    expect(shown()).toBe(held())
  },
)

test('"All Time" is up to date although the balance arrived sooner', async () => {
  const { dispatch, server, state, shown, held } = await start()
  const ann = server.account('ann')
  addPoints(ann, 70)
  const release = server.hold('GET /user')
  const late = dispatch(getCurrentUser())
  await dispatch(getCashoutInformation())
  expect(shown()).toBe(held())

  release()
  await late
  expect(state().auth.currentUser.allTimePoints).toBe(ann.user.allTimePoints)
})

test('a balance that was read before a claim does not take its points away while it runs', async () => {
  const { dispatch, server, shown, held } = await start()
  const [task] = tasksOf(server.account('ann')).incomplete
  const [before, reads] = [held(), server.calls('GET /user').length]
  const [releaseRead, releaseClaim] = [server.hold('GET /user'), server.hold('PUT /tasks/:id')]
  const reading = dispatch(getCurrentUser())
  await expect.poll(() => server.calls('GET /user')).toHaveLength(reads + 1)

  const claiming = dispatch(claimTask(task))
  releaseRead()
  await reading
  expect(shown()).toBe(before + task.amount)

  releaseClaim()
  await claiming
})
