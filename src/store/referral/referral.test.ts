import { expect, onTestFinished, test, vi } from 'vitest'
import { referralOf } from '../../../server/api/referral'
import type { Fault } from '../../../server/faults'
import { startStore, startTestApp } from '../../../simulator/startTestApp'
import { getCurrentUser, logout } from '../auth/authOperations'
import { completeOnboarding } from '../onboarding/completeOnboarding'
import { sendOwed } from '../owed/sendOwed'
import { anotherUserSignedIn } from '../userChange'
import {
  addReferralCode,
  getPendingReferrals,
  getReferralBonus,
  setReferralData,
  updateReferralData,
} from './referralOperations'

const ADD = 'POST /referral/add'
const LOOK_UP = 'GET /referral/info'
const NOBODY = { referringUserId: null, referringUserName: null, referringLink: null }
const ANN = {
  referringUserId: 1001,
  referringUserName: 'Ann Lee',
  referringLink: 'https://invite.zuvi.example/ANN1001',
}
const invitedByAnn = () => addReferralCode({ referringUserID: 1001, firstName: 'Cleo', lastName: 'Park' })

test('a code names who invited the user, and an unknown one nobody', async () => {
  const { dispatch, state } = await startTestApp({ user: 'cleo' })

  await dispatch(updateReferralData('ann1001'))
  expect(state().referral).toMatchObject(ANN)
  await dispatch(updateReferralData('ANN10011'))
  expect(state().referral).toMatchObject(NOBODY)
})

test('a late answer for a code that the field no longer holds credits nobody', async () => {
  const { dispatch, state, server } = await startTestApp({ user: 'cleo' })
  server.next('GET /referral/info', 500)
  const slow = dispatch(updateReferralData('BEN1002'))
  await expect.poll(() => server.calls('GET /referral/info')).not.toEqual([])

  await Promise.all([slow, dispatch(updateReferralData('ANN1001'))])
  expect(state().referral).toMatchObject(ANN)

  await Promise.all([dispatch(updateReferralData('BEN1002')), dispatch(setReferralData(NOBODY))])
  expect(state().referral).toMatchObject(NOBODY)
})

test.each<[Fault, boolean]>([
  ['offline', true],
  ['html', true],
  [429, true],
  [404, false],
  [500, false],
  [{ status: 200, body: { referringUserId: null } }, false],
])('a code whose look-up met %j counts after onboarding and a restart: %s', async (fault, counts) => {
  const { dispatch, server, persistor } = await startTestApp({ user: 'cleo' })
  const recover = server.always(LOOK_UP, fault)
  await dispatch(updateReferralData('ANN1001'))
  await persistor.flush()
  const restarted = await startStore()
  await restarted.dispatch(getCurrentUser())
  await restarted.dispatch(completeOnboarding())
  await restarted.persistor.flush()
  recover()

  const { dispatch: later, state } = await startStore()
  await later(sendOwed())
  expect([referralOf(server.account('cleo')).referredBy, state().owed.list]).toEqual([counts ? 1001 : undefined, []])
})

test('when onboarding could not be ended, a code that is typed in place of another one counts alone', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'cleo' })
  const recover = server.always(LOOK_UP, 429)
  server.next('PUT /user', 400)
  for (const code of ['BEN1002', 'ANN1001']) {
    await dispatch(updateReferralData(code))
    await dispatch(completeOnboarding())
  }
  recover()

  await dispatch(sendOwed())
  expect([referralOf(server.account('cleo')).referredBy, state().owed.list]).toEqual([1001, []])
})

test('who came by a link and types the same code loses nothing when its look-up fails', async () => {
  const { dispatch, state, server } = await startTestApp({ user: 'cleo' })
  server.always(LOOK_UP, 404)
  dispatch(setReferralData(ANN))
  await dispatch(updateReferralData('ann1001'))
  expect(state().referral).toMatchObject(ANN)
  await dispatch(updateReferralData('BEN1002'))
  expect(state().referral).toMatchObject(NOBODY)
})

test('a referral is posted once, and that the server has taken it is remembered over a restart', async () => {
  const { dispatch, server, phone, persistor } = await startTestApp({ user: 'cleo' })
  await Promise.all([dispatch(invitedByAnn()), dispatch(invitedByAnn())])
  await persistor.flush()
  expect((await startStore()).state().referral.isAccepted).toBe(true)

  expect(server.calls(ADD)).toMatchObject([{ body: { referringUserID: 1001, firstName: 'Cleo', lastName: 'Park' } }])
  expect(phone.events('Sign Up With Referral')).toMatchObject([{ referringUserID: 1001 }])
  expect(referralOf(server.account('ann')).pending.at(-1)).toMatchObject({ referralName: 'Cleo Park' })
})

test.each<[Fault, number]>([
  [400, 2],
  ['offline', 2],
  ['lost', 1],
])('after a failure (%s) the referral ends up taken, in %i posts', async (fault, posts) => {
  const { dispatch, server, phone, state } = await startTestApp({ user: 'cleo' })
  server.next(ADD, fault)

  await dispatch(invitedByAnn()).unwrap()
  expect(phone.events('Error Adding Referral Points')).toHaveLength(posts - 1)
  if (!state().referral.isAccepted) await dispatch(invitedByAnn()).unwrap()

  expect([server.calls(ADD).length, referralOf(server.account('cleo')).referredBy]).toEqual([posts, 1001])
})

test('a bonus figure of 0 takes its default, and all do after a failure', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  referralOf(server.account('ann')).bonus = { giveReferralBonus: 0, receiveReferralBonus: 500, referralThreshold: 2000 }
  await dispatch(getReferralBonus())
  expect(state().referral).toMatchObject({ giveReferralBonus: 250, receiveReferralBonus: 500, referralThreshold: 2000 })

  onTestFinished(() => void vi.useRealTimers())
  vi.setSystemTime(Date.now() + 10_000)
  server.next('GET /referral/bonus', 400)
  await dispatch(getReferralBonus())
  expect(state().referral).toMatchObject({ receiveReferralBonus: 250, referralThreshold: 1000 })
})

test('pending referrals outlast a failed fetch', async () => {
  const { dispatch, server, phone, state } = await startTestApp({ user: 'ann' })
  await dispatch(getPendingReferrals())
  server.next('GET /referral/pending', 400)
  await dispatch(getPendingReferrals())

  expect(state().referral.pendingReferrals).toMatchObject([{ referralName: 'Maya Chen', amount: 250 }])
  expect(phone.events('Error Fetching Pending Referrals')).toMatchObject([
    { error: expect.stringContaining('"status":400') },
  ])
})

test('a pending referral of the wrong shape is not kept as it came: it would break the page at every start', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  const pendingReferrals = [{ id: 1, referralName: { first: 'Maya' }, date: {}, amount: '250' }]
  server.next('GET /referral/pending', { status: 200, body: { pendingReferrals } })
  await dispatch(getPendingReferrals())

  expect(state().referral.pendingReferrals).toEqual([
    { id: 1, targetIsCurrentUser: false, referralName: '', date: '', amount: 250 },
  ])
})

test('the next person keeps only who invited them, and a log-out forgets that too', async () => {
  const { dispatch, state } = await startTestApp({ user: 'ben' })
  await dispatch(invitedByAnn())
  await dispatch(getPendingReferrals())
  dispatch(setReferralData(ANN))

  dispatch(anotherUserSignedIn(null))
  expect(state().referral).toMatchObject({ ...ANN, pendingReferrals: [], isAccepted: false })
  await dispatch(logout({ isUserInitiated: true }))
  expect(state().referral).toMatchObject(NOBODY)
})
