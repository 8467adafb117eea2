import { expect, test } from 'vitest'
import { startTestApp } from '../../simulator/startTestApp'
import { linkEventOf } from '../native/Branch'
import { setReferralData } from '../store/referral/referralOperations'
import { pause } from '../utils/time'
import { listenForLinks } from './deepLinks'

const INVITATION = { referringUserId: '1002', referringUserName: 'Ben', '~referring_link': 'https://zuvi.example/ben' }

test('an invitation that arrives before the restore replaces the stored one', async () => {
  const { phone, store, state, dispatch, persistor } = await startTestApp()
  const restoring = pause(0).then(() => {
    dispatch(setReferralData({ referringUserId: 1004, referringUserName: 'Dev', referringLink: null }))
  })
  phone.next('Branch.subscribe', 'startedByLink', { params: INVITATION })
  listenForLinks(store, { ...persistor, bootstrapped: restoring })
  await restoring

  expect(state().referral).toMatchObject({
    referringUserId: '1002',
    referringUserName: 'Ben',
    referringLink: 'https://zuvi.example/ben',
  })
})

test('other links and broken ones leave the invitation alone', async () => {
  const { phone, store, state, persistor } = await startTestApp({ user: 'ann' })
  listenForLinks(store, persistor)
  phone.emit('Branch.link', { params: INVITATION })
  phone.emit('Branch.link', { params: { screen: 'Earnings' } })
  phone.emit('Branch.link', { error: 'No connection' })
  await pause(0)

  expect(state().referral.referringUserId).toBe('1002')
  expect(phone.events('Enter via Deeplink')).toMatchObject([
    { deeplink: JSON.stringify({ params: INVITATION }), referringUserName: 'Ben' },
  ])
  expect(phone.events('Branch Link Opened')).toMatchObject([{ screen: 'Earnings' }])
})

test('a tapped link brings no secret to the partners, and no event to another user', async () => {
  const { phone, store, persistor } = await startTestApp({ user: 'ann' })
  listenForLinks(store, persistor)
  const events = () => JSON.stringify([phone.callsTo('Mixpanel.track'), phone.callsTo('Segment.track')])

  const query = 'code=hush&access_token=hush&userId=1002&distinct_id=1002'
  for (const start of ['zuvi://open?', 'zuvi://open?screen=earnings&', 'zuvi://open?referringUserId=1003&']) {
    phone.emit('Branch.link', linkEventOf(start + query))
  }
  await expect.poll(() => phone.events('Enter via Deeplink')).toHaveLength(1)

  expect(phone.events('Branch Link Opened')).toMatchObject([{}, { screen: 'earnings' }])
  expect(events()).not.toContain('hush')
  const sentFor = phone.callsTo('Segment.track').map(([, , properties]) => (properties as { userId: number }).userId)
  expect(new Set(sentFor)).toEqual(new Set([1001]))
  expect(phone.events('Branch Link Opened')[1]).not.toHaveProperty('distinct_id')
})
