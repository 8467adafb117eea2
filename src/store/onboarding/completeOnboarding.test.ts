import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { logout } from '../auth/authOperations'
import { setReferralData } from '../referral/referralOperations'
import { completeOnboarding } from './completeOnboarding'

async function startReferred() {
  const app = await startTestApp({ user: 'dev' })
  const referringUserId = app.server.account('ann').user.id
  app.dispatch(setReferralData({ referringUserId, referringUserName: 'Ann Lee', referringLink: null }))
  return { ...app, referringUserId }
}

test('onboarding ends with its three events, and without a referrer posts no referral', async () => {
  const { dispatch, state, server, phone } = await startTestApp({ user: 'dev' })
  await dispatch(completeOnboarding({ fromGaming: true }))

  expect(state().auth.currentUser.hasUserCompletedOnboarding).toBe(true)
  expect(phone.callsTo('AppsFlyer.logEvent')).toEqual([['CompleteOnboarding', {}]])
  expect(phone.callsTo('FirebaseAnalytics.logEvent').map(([name]) => name)).toEqual(['CompleteOnboarding'])
  expect(phone.events('Complete Onboarding')).toMatchObject([{ fromGaming: true }])
  expect(server.calls('POST /referral/add')).toEqual([])
})

test('a slow referral holds nobody up, and a second try does not post it again', async () => {
  const { dispatch, state, server, referringUserId } = await startReferred()
  const release = server.hold('POST /referral/add')
  server.next('POST /user/update', 400)
  await dispatch(completeOnboarding())
  expect(state().auth.currentUser.hasUserCompletedOnboarding).toBeFalsy()
  release()
  await vi.waitFor(() => expect(state().referral.isAccepted).toBe(true))

  await dispatch(completeOnboarding())
  expect(state().auth.currentUser.hasUserCompletedOnboarding).toBe(true)
  expect(server.calls('POST /referral/add').map(({ body }) => body)).toEqual([
    { referringUserID: referringUserId, firstName: 'Dev', lastName: 'Rao' },
  ])
})

test('nothing is sent for a user who has left meanwhile', async () => {
  const { dispatch, phone } = await startReferred()
  await Promise.all([dispatch(completeOnboarding()), dispatch(logout({ isUserInitiated: true }))])
  expect(phone.events('Complete Onboarding')).toEqual([])
})
