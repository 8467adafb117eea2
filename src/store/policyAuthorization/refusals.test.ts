import { expect, test } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import { startStore, startTestApp } from '../../../simulator/startTestApp'
import type { PolicyType } from '../../api/records/consents'
import { deleteAccount, logout } from '../auth/authOperations'
import { roktSharingLevel } from '../rokt/roktRules'
import { createPolicyAuth, getPolicyAuths, postOpenRefusals, recordConsents } from './policyAuthorizationOperations'

const FETCH = 'GET /policyAuthorization'
const POST = 'POST /policyAuthorization'
const LOG_OUT = { isUserInitiated: true }

const decide = (policyName: PolicyType, authorized: boolean) => createPolicyAuth({ policyName, authorized })

test('whatever is refused in one press counts as refused before any of it is posted', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  await dispatch(getPolicyAuths())
  server.hold(POST)

  void dispatch(
    recordConsents([
      { policyName: 'personalized_ads', authorized: false },
      { policyName: 'anonymous_research', authorized: false },
      { policyId: 1, authorized: false },
    ]),
  )

  expect(state().policyAuthorization).toMatchObject({ personalized_ads: false, anonymous_research: false })
})

test('a withdrawal whose post fails holds over a fetch, a restart and a log-out, and is posted for its person only', async () => {
  const { server, dispatch, persistor } = await startTestApp({ user: 'ann' })
  const atServer = () => consentsOf(server.account('ann')).personalized_ads
  const endOutage = server.always(POST, 'offline')
  await dispatch(decide('personalized_ads', false))
  await dispatch(getPolicyAuths())
  await persistor.flush()

  const restarted = await startStore()
  await restarted.dispatch(getPolicyAuths())
  expect(restarted.state().policyAuthorization.personalized_ads).toBe(false)
  await restarted.dispatch(logout(LOG_OUT))
  endOutage()

  await restarted.signIn('ben')
  await restarted.dispatch(getPolicyAuths())
  await restarted.dispatch(postOpenRefusals())
  expect(restarted.state().policyAuthorization).toEqual({ customPolicies: [] })
  expect([atServer(), consentsOf(server.account('ben'))]).toEqual([true, { customPolicies: [] }])

  await restarted.dispatch(logout(LOG_OUT))
  await restarted.signIn('ann')
  expect(restarted.state().policyAuthorization.personalized_ads).toBe(false)
  await restarted.dispatch(postOpenRefusals())
  expect(atServer()).toBe(false)
})

test('a later grant replaces a refusal that was not recorded, and an earlier grant does not', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ben' })
  const values = () => [
    state().policyAuthorization.precise_geo_data,
    consentsOf(server.account('ben')).precise_geo_data,
  ]
  server.next(POST, 400)
  await dispatch(decide('precise_geo_data', false))
  expect(values()).toEqual([false, undefined])

  const granting = dispatch(decide('precise_geo_data', true))
  await Promise.all([granting, dispatch(postOpenRefusals())])
  expect(values()).toEqual([true, true])

  const release = server.hold(POST)
  const posts = server.calls(POST).length
  const decisions = [true, false].map((authorized) => dispatch(decide('precise_geo_data', authorized)))
  await expect.poll(() => server.calls(POST)).toHaveLength(posts + 1)
  server.next(POST, 400)
  release()
  await Promise.all(decisions)
  expect(values()).toEqual([false, true])
  await dispatch(postOpenRefusals())
  expect(values()).toEqual([false, false])
})

test('an answer without a consent leaves a recorded "no" alone, and another phone may grant it', async () => {
  const { server, dispatch, state, signIn } = await startTestApp({ user: 'ann' })
  const level = () => roktSharingLevel(state().policyAuthorization, state().auth.currentUser.id)
  await dispatch(decide('personalized_ads', false))
  server.next(FETCH, { status: 200, body: {} })

  expect(await dispatch(getPolicyAuths()).unwrap()).toMatchObject({ personalized_ads: false })
  expect(level()).toBe('HASHED_ID_ONLY')

  await dispatch(logout(LOG_OUT))
  await signIn('ann')
  server.next(FETCH, { status: 200, body: {} })
  await dispatch(getPolicyAuths())
  expect(level()).toBe('HASHED_ID_ONLY')

  consentsOf(server.account('ann')).personalized_ads = true
  await dispatch(getPolicyAuths())
  expect(level()).toBe('FULL')
})

test('a deleted account leaves nothing of what it has refused', async () => {
  const { dispatch, state, signIn } = await startTestApp({ user: 'ben' })
  await dispatch(decide('precise_geo_data', false))
  await dispatch(logout(LOG_OUT))
  await signIn('ann')
  await dispatch(decide('personalized_ads', false))
  await dispatch(deleteAccount())
  expect(state().refusals.list).toMatchObject([{ userId: 1002 }])
})

test('somebody who was never asked shares no more than a hashed id, also when the answer is empty', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ben' })
  server.next(FETCH, { status: 200, body: {} })
  expect(await dispatch(getPolicyAuths()).unwrap()).toEqual({ customPolicies: [] })
  expect(roktSharingLevel(state().policyAuthorization, state().auth.currentUser.id)).toBe('HASHED_ID_ONLY')
})
