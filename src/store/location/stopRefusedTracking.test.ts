import { expect, test } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import { startStore, startTestApp, startTestPhone } from '../../../simulator/startTestApp'
import { getCurrentUser, logout } from '../auth/authOperations'
import { createPolicyAuth, getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import { startLocationOffers, startLocationTracking } from './locationTracking'

type App = Awaited<ReturnType<typeof startTestApp>>

const lastCall = ({ phone }: Pick<App, 'phone'>) =>
  phone.calls.findLast(({ name }) => name === 'Radar.startTracking' || name === 'Radar.stopTracking')?.name

async function startTracking() {
  const app = await startTestApp({ user: 'ann' })
  consentsOf(app.server.account('ann')).precise_geo_data = true
  await app.dispatch(startLocationTracking())
  expect(lastCall(app)).toBe('Radar.startTracking')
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
])('%s stops the detection of visits and starts neither service', async (_, end) => {
  const app = await startTracking()
  await end(app)
  expect(lastCall(app)).toBe('Radar.stopTracking')

  await Promise.all([app.dispatch(startLocationOffers()), app.dispatch(startLocationTracking())])
  expect(app.phone.callsTo('Inmarket.startService')).toEqual([])
  expect(lastCall(app)).toBe('Radar.stopTracking')
})

test('a consent that is granted again starts the detection of visits again', async () => {
  const app = await startTracking()
  const decide = (authorized: boolean) => app.dispatch(createPolicyAuth({ policyName: 'precise_geo_data', authorized }))
  await decide(false)
  expect(lastCall(app)).toBe('Radar.stopTracking')
  await decide(true)
  await expect.poll(() => lastCall(app)).toBe('Radar.startTracking')
})

test('it also starts again when the consents are read only after the grant', async () => {
  const app = await startTracking()
  await app.dispatch(createPolicyAuth({ policyName: 'precise_geo_data', authorized: false }))
  await app.persistor.flush()
  const { dispatch } = await startStore()
  await dispatch(createPolicyAuth({ policyName: 'precise_geo_data', authorized: true }))
  expect(lastCall(app)).toBe('Radar.stopTracking')
  await dispatch(getPolicyAuths())
  await expect.poll(() => lastCall(app)).toBe('Radar.startTracking')
})

test('a restart leaves the tracking alone while its person is signed in, and stops it otherwise', async () => {
  const app = await startTracking()
  await app.persistor.flush()
  const { persistor } = await startStore()
  expect(lastCall(app)).toBe('Radar.startTracking')
  await persistor.flush()

  const { phone } = await startTestPhone()
  await startStore()
  expect(lastCall({ phone })).toBe('Radar.stopTracking')
})
