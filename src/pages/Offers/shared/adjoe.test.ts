import { expect, test } from 'vitest'
import { startTestApp } from '../../../../simulator/startTestApp'
import { logout } from '../../../store/auth/authOperations'
import { readPageWith } from '../../../utils/samePage'
import { openAdjoeWall } from '../walls/openOfferWall'
import { adjoeOptions, startAdjoe } from './adjoe'

test.each([
  ['FEMALE', true, { birthday: '1990-04-12', gender: 'female' }],
  ['OTHER', true, { birthday: '1990-04-12', gender: 'unknown' }],
  [undefined, true, { birthday: '1990-04-12', gender: 'unknown' }],
  ['FEMALE', false, undefined],
])('of a user who is %s, with consent %s, adjoe learns %j', (gender, hasConsent, playtimeUserProfile) => {
  expect(adjoeOptions({ id: 7, birthday: '1990-04-12', gender }, hasConsent)).toEqual({
    userId: '7',
    playtimeUserProfile,
  })
})

test("the next person's games never pay the last one, also when the SDK could not start for them", async () => {
  const { phone, server, dispatch, state, signIn } = await startTestApp({ user: 'ann', os: 'android' })
  const paidUsers = () => server.calls('POST /simulator/rewards/offer').map(({ body }) => body.userId)
  await startAdjoe(state().auth.currentUser, true)
  await dispatch(logout({ isUserInitiated: true }))
  await signIn('ben')
  phone.always('Adjoe.showCatalog', 'played')

  phone.always('Adjoe.init', 'failure')
  await startAdjoe(state().auth.currentUser, true)
  await expect(openAdjoeWall(state().auth.currentUser, {})).rejects.toThrow('Adjoe.init failed')
  expect(phone.callsTo('Adjoe.showCatalog')).toEqual([])

  phone.always('Adjoe.init')
  await openAdjoeWall(state().auth.currentUser, {})
  await expect.poll(paidUsers).toEqual(['1002'])
})

test('a profile that was shared with a consent since withdrawn is taken back before the wall opens', async () => {
  const { phone, state } = await startTestApp({ user: 'ann', os: 'android' })
  const ann = state().auth.currentUser
  await startAdjoe(ann, true)
  phone.next('Adjoe.init', 'failure')
  await startAdjoe(ann, false)

  await openAdjoeWall(ann, { personalized_ads: false })
  expect(phone.callsTo('Adjoe.init').at(-1)?.[1]).toEqual({ userId: '1001' })
  expect(phone.callsTo('Adjoe.init')).toHaveLength(3)
  expect(phone.callsTo('Adjoe.showCatalog')).toHaveLength(1)
})

test('the wall has opened only for who is still there', async () => {
  const { phone, state } = await startTestApp({ user: 'ann', os: 'android' })
  const ann = state().auth.currentUser
  readPageWith(() => 'Offers')
  const opening = openAdjoeWall(ann, { personalized_ads: true })
  readPageWith(() => 'Home')
  expect(await opening).toBe(false)
  expect(phone.callsTo('Adjoe.showCatalog')).toEqual([])

  expect(await openAdjoeWall(ann, { personalized_ads: true })).toBe(true)
})
