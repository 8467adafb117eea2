import { expect, test } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import { setGrants, type Grants } from '../../../simulator/device/grants'
import { startStore, startTestApp, startTestPhone } from '../../../simulator/startTestApp'
import type { Consents } from '../../api/records/consents'
import { KeyValueStore } from '../../native/KeyValueStore'
import { createPolicyAuth, getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import { HAS_ACTIVATED_KEY } from './locationActivation'
import { startStatusVisit } from './statusVisit'

const ON: Grants = { locationAlways: 'granted', notifications: 'granted' }
const NO_LOCATION: Grants = { ...ON, locationAlways: 'blocked' }
const NO_PUSH: Grants = { ...ON, notifications: 'blocked' }

test.each([
  { name: 'an unchanged status is posted once', consent: undefined, checks: [ON, ON], posts: [true], updates: 1 },
  {
    name: 'revoked location withdraws the consent',
    consent: true,
    checks: [ON, NO_LOCATION],
    posts: [true, false],
    updates: 2,
  },
  { name: 'opening the page grants nothing that was withdrawn', consent: false, checks: [ON], posts: [], updates: 1 },
  { name: 'nor does a change of notifications', consent: false, checks: [NO_PUSH, ON, NO_PUSH], posts: [], updates: 2 },
  { name: 'nor does switching location on', consent: false, checks: [NO_LOCATION, ON], posts: [], updates: 1 },
])('$name', async ({ consent, checks, posts, updates }) => {
  const { phone, server, dispatch } = await startTestApp({ user: 'ann' })
  consentsOf(server.account('ann')).precise_geo_data = consent
  await KeyValueStore.set(HAS_ACTIVATED_KEY, 'true')
  const visit = startStatusVisit()
  for (const grants of checks) {
    setGrants(phone, grants)
    await dispatch(visit.check())
  }
  expect(server.calls('POST /policyAuthorization').map(({ body }) => body.authorized)).toEqual(posts)
  await expect.poll(() => server.calls('POST /user/update')).toHaveLength(updates)
})

const decide = (authorized: boolean) => createPolicyAuth({ policyName: 'precise_geo_data', authorized })

type Restarted = Awaited<ReturnType<typeof startStore>>
type World = Awaited<ReturnType<typeof startTestPhone>>

test.each<[string, boolean, (app: Restarted, consents: Consents, world: World) => unknown]>([
  ['is granted again once the location is back', true, () => {}],
  [
    'is granted again after a grant that failed',
    true,
    async ({ dispatch }, _, { server, phone }) => {
      const visit = startStatusVisit()
      server.next('POST /policyAuthorization', 400)
      for (const grants of [ON, NO_LOCATION]) {
        setGrants(phone, grants)
        await dispatch(visit.check())
      }
    },
  ],
  ['stays withdrawn if the person refuses it meanwhile', false, ({ dispatch }) => dispatch(decide(false))],
  [
    'stays withdrawn if the person grants and refuses it on another phone',
    false,
    async ({ dispatch }, consents) => {
      consents.precise_geo_data = true
      await dispatch(getPolicyAuths())
      consents.precise_geo_data = false
    },
  ],
  [
    'stays withdrawn if the page grants it again and the person refuses it on another phone',
    false,
    async ({ dispatch }, consents, { phone }) => {
      setGrants(phone, ON)
      await dispatch(startStatusVisit().check())
      expect(consents.precise_geo_data).toBe(true)
      consents.precise_geo_data = false
    },
  ],
])('a consent that the page withdrew with the location %s', async (_, isGranted, meanwhile) => {
  const { phone, server, dispatch, persistor } = await startTestApp({ user: 'ann', permissions: ON })
  const consents = consentsOf(server.account('ann'))
  await KeyValueStore.set(HAS_ACTIVATED_KEY, 'true')
  const visit = startStatusVisit()
  await dispatch(visit.check())
  setGrants(phone, NO_LOCATION)
  await dispatch(visit.check())
  expect(consents.precise_geo_data).toBe(false)
  await persistor.flush()

  const restarted = await startStore()
  await meanwhile(restarted, consents, { server, phone })
  const timesShown = () => phone.events('Location Rewards Status Active Shown').length
  const before = timesShown()
  setGrants(phone, ON)
  await restarted.dispatch(startStatusVisit().check())
  expect(consents.precise_geo_data).toBe(isGranted)
  expect(timesShown() - before).toBe(isGranted ? 1 : 0)
})

test.each([
  ['the consents cannot be read', true, 400],
  ['location rewards were never set up', false, undefined],
] as const)('opening the page grants nothing when %s', async (_, hasActivated, fault) => {
  const { server, dispatch } = await startTestApp({ user: 'ann', permissions: ON })
  if (hasActivated) await KeyValueStore.set(HAS_ACTIVATED_KEY, 'true')
  if (fault) server.next('GET /policyAuthorization', fault)
  expect(await dispatch(startStatusVisit().check())).toMatchObject({ isActive: true, hasActivated })
  expect(server.calls('POST /policyAuthorization')).toEqual([])
})

test('a check that is still running when location rewards are turned off grants and starts nothing', async () => {
  const { phone, server, dispatch } = await startTestApp({ user: 'ann', permissions: ON })
  await KeyValueStore.set(HAS_ACTIVATED_KEY, 'true')
  const release = server.hold('GET /policyAuthorization')
  const visit = startStatusVisit()
  const checking = dispatch(visit.check())
  await expect.poll(() => server.calls('GET /policyAuthorization')).toHaveLength(1)
  visit.markTurnedOff()
  release()
  await checking
  expect(server.calls('POST /policyAuthorization')).toEqual([])
  expect(phone.callsTo('Inmarket.startService')).toEqual([])
})
