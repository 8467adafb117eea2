import { expect, test } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import { setGrants, type Grants } from '../../../simulator/device/grants'
import { startTestApp } from '../../../simulator/startTestApp'
import { KeyValueStore } from '../../native/KeyValueStore'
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
  {
    name: 'switching location on grants it again',
    consent: false,
    checks: [NO_LOCATION, ON],
    posts: [true],
    updates: 1,
  },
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
