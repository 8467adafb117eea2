import { expect, test } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import { cardsOf } from '../../../server/api/linking'
import { addTask, appReviewOf, tasksOf } from '../../../server/api/tasks'
import { REFUSED_REPEAT, type Fault } from '../../../server/faults'
import { startTestApp } from '../../../simulator/startTestApp'
import { apiClient } from '../../api/apiClient'
import { getCurrentUser, logout, updateUser } from '../auth/authOperations'
import { createPolicyAuth, getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import {
  claimBankLinkBonus,
  claimTask,
  claimTaskScreenedOut,
  createAppReview,
  getAllTasks,
  getExperianToken,
  getPendingTasks,
  getShouldShowAppReview,
  getTasks,
} from './taskOperations'

const CLAIM = 'PUT /tasks/:id'

async function withClaims() {
  const app = await startTestApp({ user: 'ann' })
  await app.dispatch(getTasks()).unwrap()
  const [first, second] = app.state().task.currentTasks
  return {
    ...app,
    first,
    second,
    points: () => app.state().auth.currentUser.points,
    isOffered: ({ id }: { id: number }) =>
      app.state().task.currentTasks.some((task) => task.id === id && !task.isCompleted),
    atRest: () =>
      expect.poll(() => app.state().pendingRequests.pendingRequests.filter(({ isPending }) => isPending)).toEqual([]),
  }
}

test('a claim shows at once, and ten presses claim once', async () => {
  const { dispatch, server, phone, first, points, isOffered, atRest } = await withClaims()

  const presses = Array.from({ length: 10 }, () => dispatch(claimTask(first)))
  expect([points(), isOffered(first)]).toEqual([4215, false])
  await Promise.all(presses)
  await dispatch(claimTask(first))
  await atRest()

  expect(server.calls(CLAIM)).toHaveLength(1)
  expect([points(), server.account('ann').user.points]).toEqual([4215, 4215])
  expect(phone.events('Claim Task')).toMatchObject([{ taskType: 'transaction', amount: 15 }])
})

test('a list that was read before a claim does not offer the task again', async () => {
  const { dispatch, server, first, isOffered } = await withClaims()
  const release = server.hold('GET /tasks/incomplete')
  const oldList = dispatch(getTasks())
  await expect.poll(() => server.calls('GET /tasks/incomplete')).toHaveLength(2)

  await dispatch(claimTask(first))
  release()
  await oldList

  expect(isOffered(first)).toBe(false)
})

test.each<Fault>([400, 500, 'offline', 'html'])(
  'a claim that fails (%s) comes back and can be made again',
  async (fault) => {
    const { dispatch, server, phone, first, points, isOffered, atRest } = await withClaims()
    server.next(CLAIM, fault)

    await expect(dispatch(claimTask(first)).unwrap()).rejects.toMatchObject({ id: first.id, amount: 15 })
    expect([points(), isOffered(first)]).toEqual([4200, true])
    expect(server.calls(CLAIM)).toHaveLength(1)
    expect(phone.events('Claim Task Error')).toHaveLength(1)

    await dispatch(claimTask(first)).unwrap()
    await atRest()
    expect(points()).toBe(4215)
  },
)

test('a claim whose answer is lost ends on what the server did', async () => {
  const { dispatch, server, first, points, isOffered, atRest } = await withClaims()
  server.next(CLAIM, 'lost')

  await dispatch(claimTask(first))
  await atRest()

  expect([points(), isOffered(first)]).toEqual([4215, false])
  expect(server.calls(CLAIM)).toHaveLength(1)
})

test('a refused task that is no longer offered has been paid if the history has it, and is not said to have failed', async () => {
  const { dispatch, server, state, first, second, points, isOffered, atRest } = await withClaims()
  const survey = state().task.currentTasks.find((task) => task.Survey)!
  server.next(CLAIM, REFUSED_REPEAT)
  server.next('POST /tasks/:id/screened-out', REFUSED_REPEAT)
  await expect(dispatch(claimTask(first)).unwrap()).resolves.toMatchObject({ amount: 15 })
  await expect(dispatch(claimTaskScreenedOut(survey)).unwrap()).resolves.toMatchObject({ amount: 10 })
  await atRest()
  expect([points(), isOffered(first), isOffered(survey)]).toEqual([4225, false, false])

  tasksOf(server.account('ann')).incomplete = []
  await expect(dispatch(claimTask(second)).unwrap()).rejects.toMatchObject({ isRefused: false })
  await atRest()
  expect([points(), isOffered(second)]).toEqual([4225, false])
})

test('a survey that screened the person out on another phone does not claim to pay in full here', async () => {
  const { dispatch, server, state } = await withClaims()
  const survey = state().task.currentTasks.find((task) => task.Survey)!
  await apiClient.post(`/tasks/${survey.id}/screened-out`)
  server.next(CLAIM, 409)
  await expect(dispatch(claimTask(survey)).unwrap()).resolves.toEqual({ id: survey.id, amount: 10 })
})

type App = Awaited<ReturnType<typeof withClaims>>

test.each<[string, (app: App) => Promise<unknown>]>([
  ['GET /tasks/all', ({ dispatch }) => dispatch(getAllTasks(1))],
  ['POST /user/update', ({ dispatch }) => dispatch(updateUser({ firstName: 'Anne' }))],
])('an answer to %s that is older than a claim does not take its points away', async (call, read) => {
  const app = await withClaims()
  const { dispatch, server, state, first, points } = app
  const release = server.hold(call)
  const old = read(app)
  await expect.poll(() => server.calls(call)).toHaveLength(1)

  await dispatch(claimTask(first))
  await expect.poll(() => state().auth.currentUser.allTimePoints).toBe(18465)
  release()
  await old

  expect(points()).toBe(4215)
})

test('a user record that arrives while claims run is followed by one fetch, after the last', async () => {
  const { dispatch, server, first, second, points, atRest } = await withClaims()
  server.next(`PUT /tasks/${second.id}`, 400)
  const release = server.hold(CLAIM)
  const claims = [first, second].map((task) => dispatch(claimTask(task)))
  await expect.poll(() => server.calls(CLAIM)).toHaveLength(2)

  await dispatch(getCurrentUser())
  expect(points()).toBe(4240)
  server.account('ann').user.points += 1000
  release()
  await Promise.all(claims)
  await atRest()

  expect(points()).toBe(5215)
  expect(server.calls('GET /user')).toHaveLength(3)
})

test('a claim that a log-out cuts off fetches nobody', async () => {
  const { dispatch, server, state, first, atRest } = await withClaims()
  server.next(CLAIM, 'silent')
  const claim = dispatch(claimTask(first))

  await Promise.all([dispatch(logout({ isUserInitiated: true })), claim])
  await atRest()

  expect(server.calls('GET /user')).toHaveLength(1)
  expect(state().auth.currentUser).toMatchObject({ id: null, points: 0 })
})

test('a screen-out pays its small reward in place of the survey', async () => {
  const { dispatch, server, phone, state, points, isOffered, atRest } = await withClaims()
  const survey = state().task.currentTasks.find((task) => task.Survey)!
  const outcome = { id: survey.id, amount: 10, originalAmount: 100 }
  server.next('POST /tasks/:id/screened-out', 400)

  await expect(dispatch(claimTaskScreenedOut(survey)).unwrap()).rejects.toEqual({ ...outcome, isRefused: true })
  expect(isOffered(survey)).toBe(true)
  await expect(dispatch(claimTaskScreenedOut(survey)).unwrap()).resolves.toEqual(outcome)
  await dispatch(claimTask(survey))
  await atRest()

  expect([points(), isOffered(survey), server.calls(CLAIM).length]).toEqual([4210, false, 0])
  expect(phone.events('[AI Survey] Screened Out')).toMatchObject([
    { taskType: 'survey', originalAmount: 100, screenoutAmount: 10, surveyId: 1 },
  ])
})

test('the card bonus needs a card, is paid once, and is reported only when claimed', async () => {
  const { dispatch, server, phone, state } = await startTestApp({ user: 'ben' })
  const reported = () =>
    ['AppsFlyer', 'FirebaseAnalytics'].map((partner) => phone.callsTo(`${partner}.logEvent`).map(([name]) => name))
  await expect(dispatch(claimBankLinkBonus()).unwrap()).rejects.toBeDefined()
  expect([phone.events('Bank Link Bonus Claimed'), ...reported()]).toEqual([[], [], []])

  cardsOf(server.account('ben')).cards.push({ id: 1, institutionName: 'Bank', institutionLogo: '', isExpired: false })
  await dispatch(claimBankLinkBonus()).unwrap()
  const names = ['BankLinkBonusClaimed', 'BankLinkBonusClaimedNew']
  expect(reported()).toEqual([names, names])

  await dispatch(claimBankLinkBonus())
  expect(server.account('ben').user.points).toBe(1550)
  await expect.poll(() => state().auth.currentUser.points).toBe(1550)
})

test('tasks come with whole points and their gaming flag; a half answer replaces nothing', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'fay' })
  const task = { type: 'transaction', amount: '40' as unknown as number, description: 'Arcade' } as const
  addTask(server.account('fay'), { ...task, isGamingRelated: true })
  addTask(server.account('fay'), task)
  await dispatch(getTasks())
  server.next('GET /tasks/incomplete', 'empty')
  await dispatch(getTasks())

  expect(state().task.currentTasks).toMatchObject([{ amount: 40, isGamingRelated: true }, { isGamingRelated: false }])
  expect(state().task.isFetchingTasks).toBe(false)

  server.next('GET /tasks/incomplete', { status: 200, body: { noRecentTasks: true } })
  await dispatch(getTasks())
  expect(state().task).toMatchObject({ currentTasks: [], noRecentTasks: true })
})

test('the history skips no page that failed, shows no row twice, and adds up to the balance', async () => {
  const { dispatch, server, state, first } = await withClaims()
  await dispatch(getAllTasks(1))
  server.next('GET /tasks/all', 400)
  await expect(dispatch(getAllTasks(2)).unwrap()).rejects.toEqual([])
  await dispatch(claimTask(first))
  await dispatch(getAllTasks(2))
  await dispatch(getAllTasks(3))

  const { rows } = state().task.history
  expect(server.calls('GET /tasks/all').map(({ query }) => query.page)).toEqual(['1', '2', '2', '3'])
  expect(rows).toHaveLength(tasksOf(server.account('ann')).history.length - 1)
  expect(rows.reduce((sum, { amount }) => sum + amount, 0)).toBe(4200)
})

test('a further page that arrives after the history began anew is dropped', async () => {
  const { dispatch, state } = await withClaims()
  await dispatch(getAllTasks(1))

  await Promise.all([dispatch(getAllTasks(2)), dispatch(getAllTasks(1))])

  expect(state().task.history.rows).toHaveLength(20)
})

test('pending points are fetched at most every three seconds', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  await dispatch(getPendingTasks())
  await dispatch(getPendingTasks())

  expect(state().task).toMatchObject({ pendingPoints: 950, pendingTasks: [{ amount: 600 }, { amount: 350 }] })
  expect(server.calls('GET /tasks/pending')).toHaveLength(1)
})

test('the app review is offered until one has been stored', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  appReviewOf(server.account('ann')).isAsked = true
  server.next('POST /createAppReview', 500)
  const review = createAppReview({ rating: 3, feedback: 'Good' })

  await dispatch(getShouldShowAppReview())
  expect(state().task.shouldShowAppReview).toBe(true)
  await dispatch(review)
  expect(state().task.shouldShowAppReview).toBe(true)
  await dispatch(review)
  expect(state().task.shouldShowAppReview).toBe(false)
})

test('only somebody who has not decided is asked for data permissions', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ben' })
  const isAsked = () => dispatch(getPolicyAuths()).then(() => state().task.shouldAskDataPermissions)
  expect(await isAsked()).toBe(true)

  consentsOf(server.account('ben')).personalized_ads = false
  server.next('GET /policyAuthorization', 400)
  expect(await isAsked()).toBe(true)
  expect(await isAsked()).toBe(false)
})

test.each([
  { authorized: true, isRecorded: true },
  { authorized: false, isRecorded: true },
  { authorized: false, isRecorded: false },
])(
  'after a decision nobody is asked for it again, before the next read: $authorized, recorded $isRecorded',
  async ({ authorized, isRecorded }) => {
    const { dispatch, server, state } = await startTestApp({ user: 'ben' })
    await dispatch(getPolicyAuths())
    if (!isRecorded) server.always('POST /policyAuthorization', 400)

    await dispatch(createPolicyAuth({ policyName: 'anonymous_research', authorized }))
    expect(state().task.shouldAskDataPermissions).toBe(true)
    await dispatch(createPolicyAuth({ policyName: 'personalized_ads', authorized }))
    expect(state().task.shouldAskDataPermissions).toBe(false)
  },
)

test('the credit token is asked for again after a dead spot', async () => {
  const { dispatch, server } = await startTestApp({ user: 'ann' })
  server.next('POST /experian/fetchToken', 'lost')
  const customer = {
    currentAddress: { street: '1 Main St', city: 'Springfield', state: 'CA', zip: '90001' },
    email: 'ann@example.com',
    name: { first: 'Ann', last: 'Lee' },
    phone: { area: '213', city: '373', number: '4253' },
  }

  await expect(dispatch(getExperianToken({ customer })).unwrap()).resolves.toMatch(/^experian-/)
})

test('a paid claim whose answer is lost stays out of the deck, also while an older list is on its way', async () => {
  const { dispatch, server, first, isOffered, atRest } = await withClaims()
  const release = server.hold('GET /tasks/incomplete')
  void dispatch(getTasks())
  await expect.poll(() => server.calls('GET /tasks/incomplete')).toHaveLength(2)

  server.next(CLAIM, 'lost')
  await dispatch(claimTask(first))
  release()
  await atRest()

  expect(isOffered(first)).toBe(false)
})
