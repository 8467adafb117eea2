import { expect, test } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import { startStore, startTestApp, startTestPhone } from '../../../simulator/startTestApp'
import { deleteAccount, getCurrentUser, logout } from '../auth/authOperations'
import { createPolicyAuth, getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import { startLocationOffers, startLocationTracking } from './locationTracking'

type App = Awaited<ReturnType<typeof startTestApp>>

const VISITS = ['Radar.startTracking', 'Radar.stopTracking']
const OFFERS = ['Inmarket.startService', 'Inmarket.stopService']

/** The last call to each of the two services. */
const lastCalls = ({ phone }: Pick<App, 'phone'>) =>
  [VISITS, OFFERS].map((calls) => phone.calls.findLast(({ name }) => calls.includes(name))?.name)
const STARTED = [VISITS[0], OFFERS[0]]
const STOPPED = [VISITS[1], OFFERS[1]]

async function startTracking() {
  const app = await startTestApp({ user: 'ann' })
  consentsOf(app.server.account('ann')).precise_geo_data = true
  await Promise.all([app.dispatch(startLocationTracking()), app.dispatch(startLocationOffers())])
  expect(lastCalls(app)).toEqual(STARTED)
  return app
}

test.each<[string, (app: App) => unknown]>([
  [
    'a log-out, even before its tokens are removed,',
    ({ phone, dispatch }) => {
      phone.always('SecureStorage.remove', 'silence')
      void dispatch(logout({ isUserInitiated: false }))
    },
  ],
  [
    'a session that the server ends',
    ({ server, dispatch }) => {
      server.accounts.expireAccessTokens()
      server.always('POST /refreshAccessToken', 401)
      return dispatch(getCurrentUser())
    },
  ],
  [
    'a withdrawn consent',
    ({ dispatch }) => dispatch(createPolicyAuth({ policyName: 'precise_geo_data', authorized: false })),
  ],
  ['another person', ({ signIn }) => signIn('ben')],
  ['the deletion of the account', ({ dispatch }) => dispatch(deleteAccount())],
])('%s stops both services, and neither starts again', async (_, end) => {
  const app = await startTracking()
  await end(app)
  expect(lastCalls(app)).toEqual(STOPPED)

  await Promise.all([app.dispatch(startLocationOffers()), app.dispatch(startLocationTracking())])
  expect(lastCalls(app)).toEqual(STOPPED)
})

test('a consent that is granted again starts the detection of visits again', async () => {
  const app = await startTracking()
  const decide = (authorized: boolean) => app.dispatch(createPolicyAuth({ policyName: 'precise_geo_data', authorized }))
  await decide(false)
  expect(lastCalls(app)).toEqual(STOPPED)
  await decide(true)
  await expect.poll(() => lastCalls(app)[0]).toBe(VISITS[0])
})

test('a consent that is withdrawn at any moment of the start leaves nothing running', async () => {
  const app = await startTracking()
  const decide = (authorized: boolean) => app.dispatch(createPolicyAuth({ policyName: 'precise_geo_data', authorized }))
  for (let moment = 0; moment < 30; moment++) {
    await decide(true)
    const starting = app.dispatch(startLocationOffers())
    for (let passed = 0; passed < moment; passed++) await undefined
    await Promise.all([decide(false), starting])
    expect(lastCalls(app)[1], `at moment ${moment}`).toBe(OFFERS[1])
  }
})

test('it also starts again when the consents are read only after the grant', async () => {
  const app = await startTracking()
  await app.dispatch(createPolicyAuth({ policyName: 'precise_geo_data', authorized: false }))
  await app.persistor.flush()
  const { dispatch } = await startStore()
  await dispatch(createPolicyAuth({ policyName: 'precise_geo_data', authorized: true }))
  expect(lastCalls(app)).toEqual(STOPPED)
  await dispatch(getPolicyAuths())
  await expect.poll(() => lastCalls(app)[0]).toBe(VISITS[0])
})

test('a restart leaves the tracking alone while its person is signed in, and stops it otherwise', async () => {
  const app = await startTracking()
  await app.persistor.flush()
  const { persistor } = await startStore()
  expect(lastCalls(app)).toEqual(STARTED)
  await persistor.flush()

  const { phone } = await startTestPhone()
  await startStore()
  expect(lastCalls({ phone })).toEqual(STOPPED)
})
