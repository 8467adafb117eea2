import { expect, test } from 'vitest'
import { startTestApp } from '../../simulator/startTestApp'
import { listenForReferrals } from './deepLinks'

const INVITATION = { referringUserId: '1002', referringUserName: 'Ben', '~referring_link': 'https://zuvi.example/ben' }

test('an invitation is remembered for somebody who has not signed up yet', async () => {
  const { phone, store, state } = await startTestApp()
  listenForReferrals(store)
  phone.emit('Branch.link', { params: INVITATION })

  expect(state().referral).toMatchObject({
    referringUserId: '1002',
    referringUserName: 'Ben',
    referringLink: 'https://zuvi.example/ben',
  })
})

test('other links and broken ones leave the invitation alone', async () => {
  const { phone, store, state } = await startTestApp({ user: 'ann' })
  listenForReferrals(store)
  phone.emit('Branch.link', { params: INVITATION })
  phone.emit('Branch.link', { params: { screen: 'Earnings' } })
  phone.emit('Branch.link', { error: 'No connection' })

  expect(state().referral.referringUserId).toBe('1002')
  expect(phone.events('Enter via Deeplink')).toMatchObject([
    { deeplink: JSON.stringify({ params: INVITATION }), referringUserName: 'Ben' },
  ])
  expect(phone.events('Branch Link Opened')).toMatchObject([{ screen: 'Earnings' }])
})
