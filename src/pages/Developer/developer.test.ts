import { expect, test, vi } from 'vitest'
import { startTestApp, storedTokens } from '../../../simulator/startTestApp'
import type { LoggedRequest } from '../../api/networkLog'
import { completeLocationVideoReward } from '../../store/video/videoSection'
import { experimentsMatching, overrideCohort } from './experimentsEditor'
import { impersonate } from './impersonate'
import { handleAddLocationReward, handleClearAllRewards } from './locationRewardsAdmin'
import { filterLog } from './networkLogRules'

test.each([
  ['', ['EARNINGS_PAGE', 'GHOST_MODE']],
  ['Ghost', ['GHOST_MODE']],
  ['mode ', []],
])('searching the experiments for "%s"', (search, found) => {
  const experiments = ['GHOST_MODE', 'EARNINGS_PAGE'].map((name) => ({ name, cohorts: [] }))
  expect(experimentsMatching(search, experiments).map(({ name }) => name)).toEqual(found)
})

test('an override takes the value of its cohort, false for "control"; the present cohort changes nothing', async () => {
  const { dispatch, state } = await startTestApp({ user: 'ann' })
  const cohorts = [
    { name: 'control', value: 5 },
    { name: 'test', value: 10 },
  ]
  const pick = (cohort: string) => dispatch(overrideCohort({ name: 'REWARDED_VIDEO_POINTS', cohorts }, cohort))

  pick('control')
  expect(state().experiment.locallyUpdated).toBe(false)
  pick('test')
  expect(state().experiment.experimentsV2.REWARDED_VIDEO_POINTS).toEqual({ name: 'test', value: 10 })
  pick('control')
  expect(state().experiment.experimentsV2.REWARDED_VIDEO_POINTS).toEqual({ name: 'control', value: false })
})

test("a ghost sees the other user's consents and tasks, not their own", async () => {
  const { dispatch, state, server } = await startTestApp({ user: 'ben' })
  const { jwt } = server.signIn('ann')
  await dispatch(impersonate(jwt))

  expect(state().auth.currentUser.firstName).toBe('Ann')
  await vi.waitFor(() => expect(state().policyAuthorization.personalized_ads).toBe(true))
  await vi.waitFor(() =>
    expect(server.calls('GET /tasks/incomplete')).toMatchObject([{ headers: { authorization: jwt } }]),
  )
})

test.each([
  ['an empty', '', 0],
  ['a refused', 'nonsense', 1],
])('%s token leaves the tester who they are', async (_, token, refreshes) => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  await dispatch(impersonate(token))
  expect(state().auth).toMatchObject({ isLoggedIn: true, currentUser: { firstName: 'Ann' } })
  expect(server.calls('POST /refreshAccessToken')).toHaveLength(refreshes)
})

test("when the other user cannot be fetched, nobody's token stays", async () => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  server.next('GET /user', 404)
  await dispatch(impersonate(server.signIn('ben').jwt))
  expect(state().auth.isLoggedIn).toBe(false)
  expect(await storedTokens()).toEqual([])
})

test('location rewards are added until one of the day is completed, and cleared only when confirmed', async () => {
  const { dispatch, state, phone } = await startTestApp({ user: 'ann' })
  const rewards = () => state().video.locationVideoRewards
  const add = (name: string) => dispatch(handleAddLocationReward(name))

  for (const name of ['  ', ' Deli ', 'Bakery']) await add(name)
  dispatch(completeLocationVideoReward(rewards()[0]))
  await add('Grocer')
  expect(rewards().map(({ merchantName }) => merchantName)).toEqual(['Deli', 'Bakery'])
  expect(phone.callsTo('Alert.alert').map(([title]) => title)).toEqual(['Error', 'Success', 'Success', 'Info'])

  for (const [button, left] of [
    ['Cancel', 2],
    ['Clear All', 0],
  ] as const) {
    phone.next('Alert.alert', button)
    await dispatch(handleClearAllRewards())
    expect(rewards()).toHaveLength(left)
  }
})

const logged = (id: number, method: string, url: string, status?: number, duration?: number): LoggedRequest => ({
  id,
  startedAt: 0,
  duration,
  request: { method, url, headers: {} },
  response: status ? { status, headers: {} } : undefined,
})

test.each([
  [{ search: 'USER' }, [1, 2]],
  [{ search: 'user', method: 'POST' }, [2]],
  [{ search: '', status: '4xx' }, [2]],
  [{ search: '', status: 'Failed' }, [3]],
])('the network log filtered by %j', (filter, ids) => {
  const log = [
    logged(1, 'GET', '/user', 200, 5),
    logged(2, 'POST', '/user/update', 404, 5),
    logged(3, 'GET', '/tasks', undefined, 5),
    logged(4, 'GET', '/offers'),
  ]
  expect(filterLog(log, filter).map(({ id }) => id)).toEqual(ids)
})
