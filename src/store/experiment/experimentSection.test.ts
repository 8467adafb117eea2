import { expect, test } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { getCurrentUser, logout, updateUser } from '../auth/authOperations'
import { resetLocallyUpdated, updateExperimentV2 } from './experimentSection'

const override = updateExperimentV2({ experimentName: 'EARNINGS_PAGE', name: 'new_page' })

test('the cohorts follow the server, except while a tester has chosen one', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  const cohorts = () => ['EARNINGS_PAGE', 'GHOST_MODE'].map((name) => state().experiment.experimentsV2[name].name)
  server.accounts.assign({ GHOST_MODE: 'test' })
  await dispatch(updateUser({ firstName: 'Anne' }))
  expect(cohorts()).toEqual(['control', 'test'])

  dispatch(override)
  await dispatch(updateUser({ firstName: 'Ann' }))
  await dispatch(getCurrentUser())
  expect(cohorts()).toEqual(['new_page', 'test'])

  dispatch(resetLocallyUpdated())
  await dispatch(getCurrentUser())
  expect(cohorts()).toEqual(['control', 'test'])
})

test("a log-out drops the cohorts and the tester's choice", async () => {
  const { dispatch, state } = await startTestApp({ user: 'ann' })
  dispatch(override)

  await dispatch(logout({ isUserInitiated: true }))

  expect(state().experiment).toEqual({ variants: {}, experimentsV2: {}, locallyUpdated: false })
})

test.each([
  [{}, {}, {}],
  [{ experiments: 'none', experimentsV2: [{ name: 'test' }] }, {}, {}],
  [
    { experiments: { A: 'old', B: null }, experimentsV2: { A: { name: '' }, B: null, C: 'test', D: { name: 7 } } },
    { A: 'old' },
    { A: { name: '' } },
  ],
])('of the answer %j only the sound entries count', async (maps, variants, experimentsV2) => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  server.next('GET /user', { status: 200, body: { currentUser: server.account('ann').user, ...maps } })

  await dispatch(getCurrentUser()).unwrap()

  expect(state().experiment).toEqual({ variants, experimentsV2, locallyUpdated: false })
})
