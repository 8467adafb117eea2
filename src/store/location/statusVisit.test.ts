import { expect, test } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import { setGrants, type Grants } from '../../../simulator/device/grants'
import { startTestApp } from '../../../simulator/startTestApp'
import { getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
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
  await dispatch(getPolicyAuths())
  const visit = startStatusVisit()
  for (const grants of checks) {
    setGrants(phone, grants)
    await dispatch(visit.check())
  }
  expect(server.calls('POST /policyAuthorization').map(({ body }) => body.authorized)).toEqual(posts)
  await expect.poll(() => server.calls('POST /user/update')).toHaveLength(updates)
})

test('a check that is still running when location rewards are turned off grants and starts nothing', async () => {
  const { phone, server, dispatch } = await startTestApp({ user: 'ann', permissions: ON })
  const visit = startStatusVisit()
  const checking = dispatch(visit.check())
  visit.markTurnedOff()
  await checking
  expect(server.calls('POST /policyAuthorization')).toEqual([])
  expect(phone.callsTo('Inmarket.startService')).toEqual([])
})
