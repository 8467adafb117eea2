import { expect, test } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import type { Fault } from '../../../server/faults'
import { startTestApp } from '../../../simulator/startTestApp'
import { logout } from '../auth/authOperations'
import { fresh } from '../freshFetch'
import { hasFailed } from '../pendingRequests/pendingRequestsRules'
import {
  claimDataTask,
  createCustomPolicyAuth,
  createPolicyAuth,
  getPolicyAuths,
  recordConsents,
} from './policyAuthorizationOperations'
import { hasDataDividends } from './policyAuthorizationRules'

const FETCH = 'GET /policyAuthorization'
const POST = 'POST /policyAuthorization'

const GRANT_BOTH = recordConsents([
  { policyName: 'personalized_ads', authorized: true },
  { policyName: 'anonymous_research', authorized: true },
])

test('somebody who has decided nothing has no entries, until the server has recorded them', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ben' })
  await dispatch(getPolicyAuths())
  expect(state().policyAuthorization).toEqual({ customPolicies: [] })
  expect(hasDataDividends(state().policyAuthorization)).toBe(false)

  expect(await dispatch(GRANT_BOTH)).toBe(true)

  expect(hasDataDividends(state().policyAuthorization)).toBe(true)
  expect(state().policyAuthorization).toEqual(consentsOf(server.account('ben')))
})

test('a failed post changes nothing and is known to its caller; the next one still goes out', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ben' })
  server.next(POST, 400)

  expect(await dispatch(GRANT_BOTH)).toBe(false)

  expect(state().policyAuthorization).toEqual({ anonymous_research: true, customPolicies: [] })
})

test('after a log-out the remaining consents are not posted', async () => {
  const { server, dispatch } = await startTestApp({ user: 'ben' })
  server.hold(POST)
  const granting = dispatch(GRANT_BOTH)
  await expect.poll(() => server.calls(POST)).toHaveLength(1)

  await dispatch(logout({ isUserInitiated: true }))

  expect(await granting).toBe(false)
  expect(server.calls(POST)).toHaveLength(1)
})

test('what was withdrawn stays withdrawn when an older fetch answers', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  await dispatch(createCustomPolicyAuth({ policyId: 2, authorized: true }))
  const release = server.hold(FETCH)
  const older = dispatch(getPolicyAuths())
  await expect.poll(() => server.calls(FETCH)).toHaveLength(1)

  await dispatch(createPolicyAuth({ policyName: 'personalized_ads', authorized: false }))
  await dispatch(createCustomPolicyAuth({ policyId: 2, authorized: false }))
  release()

  const held = consentsOf(server.account('ann'))
  expect(held).toMatchObject({ personalized_ads: false, anonymous_research: true })
  expect(await older.unwrap()).toEqual(held)
  expect(state().policyAuthorization).toEqual(held)
})

test('a grant that is tried again does not overtake its withdrawal', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ben' })
  server.next(POST, 503)
  const granting = dispatch(createPolicyAuth({ policyName: 'personalized_ads', authorized: true }))
  await expect.poll(() => server.calls(POST)).not.toEqual([])

  await Promise.all([granting, dispatch(createPolicyAuth({ policyName: 'personalized_ads', authorized: false }))])

  expect(consentsOf(server.account('ben')).personalized_ads).toBe(false)
  expect(state().policyAuthorization.personalized_ads).toBe(false)
})

test('a decision that waits for an earlier one is not sent once its user has left', async () => {
  const { server, dispatch, signIn } = await startTestApp({ user: 'ben' })
  server.hold(POST)
  for (const authorized of [false, true]) void dispatch(createPolicyAuth({ policyName: 'health_observed', authorized }))
  await expect.poll(() => server.calls(POST)).toHaveLength(1)

  await dispatch(logout({ isUserInitiated: true }))
  await signIn('ann')

  expect(server.calls(POST)).toHaveLength(1)
})

test('a fetch that begins after a post replaces the whole map, and only a plain yes is a yes', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  await dispatch(GRANT_BOTH)
  server.next(FETCH, { status: 200, body: { personalized_ads: 'false', of_tomorrow: true } })

  await dispatch(getPolicyAuths())
  await dispatch(createCustomPolicyAuth({ policyId: 1, authorized: true }))

  expect(state().policyAuthorization).toEqual({ personalized_ads: false, of_tomorrow: true })
})

test.each<Fault>([404, 'html', { status: 200, body: [] }, { status: 200, body: { customPolicies: 'none' } }])(
  'a fetch that meets %j keeps the last map, brings nothing, and counts as failed until the next one',
  async (fault) => {
    const { server, dispatch, state } = await startTestApp({ user: 'ann' })
    const last = await dispatch(getPolicyAuths()).unwrap()
    server.next(FETCH, fault)

    expect(await dispatch(getPolicyAuths()).unwrap()).toBeUndefined()
    expect(state().policyAuthorization).toEqual(last)
    expect(hasFailed(state(), getPolicyAuths)).toBe(true)
    await dispatch(getPolicyAuths())
    expect(hasFailed(state(), getPolicyAuths)).toBe(false)
  },
)

test('joining one study changes no other', async () => {
  const { dispatch, state } = await startTestApp({ user: 'ann' })
  await dispatch(getPolicyAuths())

  await dispatch(createCustomPolicyAuth({ policyId: 2, authorized: true }))

  expect(state().policyAuthorization.customPolicies).toMatchObject([{ authorized: false }, { authorized: true }])
})

test('the reward for deciding is paid once, and its failure stops nobody', async () => {
  const { server, dispatch } = await startTestApp({ user: 'ben' })
  server.next('POST /policyAuthorization/claimDataTask', 'lost')

  expect(await dispatch(claimDataTask())).toBe(false)
  expect(await dispatch(claimDataTask())).toBe(false)

  expect(server.calls('POST /policyAuthorization/claimDataTask')).toHaveLength(2)
  expect(server.account('ben').user.points).toBe(1260)
})

test('an answer whose only field is null does not become the empty map, which deals take for consent', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ben' })
  await dispatch(getPolicyAuths())
  server.next(FETCH, { status: 200, body: { customPolicies: null } })
  await dispatch(fresh(getPolicyAuths()))
  expect(state().policyAuthorization).toEqual({ customPolicies: [] })
})
