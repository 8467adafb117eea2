import { afterEach, expect, test, vi } from 'vitest'
import { checklistOf } from '../../server/api/checklist'
import { appReviewOf } from '../../server/api/tasks'
import { REFUSED_REPEAT } from '../../server/faults'
import { startTestApp } from '../../simulator/startTestApp'
import { ApiError } from '../api/ApiError'
import { DataLinkTasks } from '../api/records/checklist'
import { endUserSession, UserLeftError } from '../utils/sameUser'
import { connectInsuranceAccount } from './autoInsurance/autoInsuranceOperations'
import { linkChatGPTAccount } from './chatGPT/chatGPTOperations'
import type { AppThunk } from './createAppAsyncThunk'
import { claimBonusForChecklist, getActiveChecklist } from './dataLinkChecklist/dataLinkChecklistOperations'
import { createEmailLink } from './emailAccounts/emailAccountsOperations'
import { saveAppleHealthKitConnection, saveGoogleFitConnection } from './health/healthOperations'
import { createPlaidLink, getLinkedAccounts } from './linkedAccount/cards/cardOperations'
import { scanReceipt } from './receipts/receiptsOperations'
import { isOutcomeOpen, sendOnce } from './sendOnce'
import { claimTaskScreenedOut, createAppReview, getTasks } from './task/taskOperations'

const LINK = 'POST /chatgpt/link'
const LINKS = 'GET /chatgpt/links'
const OPEN = { name: 'OutcomeOpen' }

/** Ann, with a review, a survey and a bonus to collect. */
async function withEverything() {
  const app = await startTestApp({ user: 'ann' })
  const ann = app.server.account('ann')
  appReviewOf(ann).isAsked = true
  checklistOf(ann).done = new Set(Object.values(DataLinkTasks))
  await Promise.all([app.dispatch(getTasks()), app.dispatch(getActiveChecklist())])
  return { ...app, survey: app.state().task.currentTasks.find((task) => task.Survey)! }
}
type App = Awaited<ReturnType<typeof withEverything>>

afterEach(() => void vi.useRealTimers())

test.each(['ios', 'android'] as const)('a link whose answer is lost is a link, and is sent once (%s)', async (os) => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann', os })
  const before = server.account('ann').user.points
  server.next(LINK, 'lost')

  const account = await dispatch(linkChatGPTAccount()).unwrap()
  expect(state().chatGPT).toMatchObject({ linked: [account], isLinking: false, linkError: null })
  expect(server.calls(LINK)).toHaveLength(1)
  await expect.poll(() => state().auth.currentUser.points).toBe(before + 1000)
})

test.each([
  ['a lost answer that cannot be checked', 'lost', 400, OPEN],
  ['a call that never arrived', 'offline', undefined, OPEN],
  ['a failing server', 500, undefined, OPEN],
  ['a web page', 'html', undefined, OPEN],
  ['a refusal', 409, undefined, { errorType: 'accountExists' }],
] as const)('after %s only a refusal counts as a failure', async (_, fault, readFault, outcome) => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  server.next(LINK, fault)
  if (readFault) server.next(LINKS, readFault)

  await expect(dispatch(linkChatGPTAccount()).unwrap()).rejects.toMatchObject(outcome)
  expect([!!state().chatGPT.linkError, state().modal.id]).toEqual(
    outcome === OPEN ? [false, 'OutcomeOpen'] : [true, ''],
  )
  expect(server.calls(LINK)).toHaveLength(1)
})

test.each<[call: string, operation: (app: App) => AppThunk<{ unwrap(): Promise<unknown> }>, result: unknown]>([
  ['POST /createAppReview', () => createAppReview({ rating: 3, feedback: 'Good' }), undefined],
  ['POST /tasks/:id/screened-out', ({ survey }) => claimTaskScreenedOut(survey), { amount: 10 }],
  [
    'POST /datalink/claimBonus',
    () => claimBonusForChecklist({ isNewVersionWithoutSavingsSurvey: true }),
    { completedLevel: { level: 1, Task: { amount: 100 } }, newLevel: { level: 2 } },
  ],
])('%s has worked although its answer is lost', async (call, operation, result) => {
  const app = await withEverything()
  const { dispatch, server, state } = app
  server.next(call, 'lost')
  const outcome = await dispatch(operation(app)).unwrap()
  if (result) expect(outcome).toMatchObject(result)
  expect(server.calls(call)).toHaveLength(1)
  await expect.poll(() => state().auth.currentUser.points).toBe(server.account('ann').user.points)
})

const card = { publicToken: 'public', metadata: { accounts: [], linkSessionId: 's' } }

test.each<[call: string, operation: AppThunk<{ unwrap(): Promise<unknown> }>]>([
  ['POST /email/link', createEmailLink({ email: '' })],
  [LINK, linkChatGPTAccount()],
  ['POST /health/applehealth/connect', saveAppleHealthKitConnection()],
  ['POST /health/googlefit/connect', saveGoogleFitConnection()],
  ['POST /plaid/item', createPlaidLink(card)],
  ['POST /insurance/connect', connectInsuranceAccount({ connectionId: 'c', isLinked: true })],
  ['POST /receipts/scan', scanReceipt({ receipt: { merchantName: 'Corner Market' } })],
])('%s has worked although it arrived twice, and was refused the second time', async (call, operation) => {
  const { dispatch, server, state } = await startTestApp({ user: 'ben' })
  await dispatch(getLinkedAccounts())
  server.next(call, REFUSED_REPEAT)
  await dispatch(operation).unwrap()
  expect(state().modal.id).toBe('')
})

const noAnswer = () => Promise.reject(new ApiError('Network Error'))
const silence = () => new Promise<undefined>(() => {})

test('a silent server leaves the outcome open after ten seconds', async () => {
  vi.useFakeTimers()
  const outcome = sendOnce({ send: noAnswer, find: silence }).catch(isOutcomeOpen)
  await vi.advanceTimersByTimeAsync(10_000)
  await expect(outcome).resolves.toBe(true)
})

test('a log-out ends the read at once', async () => {
  const find = vi.fn(silence)
  const outcome = sendOnce({ send: noAnswer, find })
  await vi.waitFor(() => expect(find).toHaveBeenCalled())
  endUserSession()
  await expect(outcome).rejects.toBeInstanceOf(UserLeftError)
})
