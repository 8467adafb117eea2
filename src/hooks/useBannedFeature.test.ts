import { expect, test } from 'vitest'
import { readHook } from '../../simulator/readHook'
import { startTestApp } from '../../simulator/startTestApp'
import { getCurrentUser } from '../store/auth/authOperations'
import { useBannedFeature, useOfferWallBannedForUser } from './useBannedFeature'

test.each([
  [undefined, { bitlabs: false, walls: false }],
  [['Bitlabs'], { bitlabs: true, walls: false }],
  [['NativeOffers'], { bitlabs: false, walls: true }],
])('a user barred from %j is kept from %j', async (bannedFeatures, barred) => {
  const { server, store, dispatch } = await startTestApp({ user: 'ann' })
  server.account('ann').user.bannedFeatures = bannedFeatures
  await dispatch(getCurrentUser())

  const useBars = () => ({ bitlabs: useBannedFeature('Bitlabs'), walls: useOfferWallBannedForUser() })
  expect(readHook(store, useBars)).toEqual(barred)
})
