import { expect, test, vi } from 'vitest'
import { consentsOf } from '../../server/api/consents'
import { startTestApp } from '../../simulator/startTestApp'
import { logout } from '../store/auth/authOperations'
import type { AppThunk } from '../store/createAppAsyncThunk'
import { getPolicyAuths, recordConsents } from '../store/policyAuthorization/policyAuthorizationOperations'
import type { RootState } from '../store/rootReducer'
import { createAppStore } from '../store/store'
import { pause } from '../utils/time'
import { listenForVisits } from './locationEvents'

const CAFE = { name: 'Corner Café', categories: ['coffee-shop', 'food-beverage'] }

async function start() {
  const app = await startTestApp({ user: 'ann' })
  consentsOf(app.server.account('ann')).precise_geo_data = true
  await app.dispatch(getPolicyAuths())
  listenForVisits(app.store, app.persistor)

  /** Returns the places that have earned a reward by then. */
  async function visit(place?: object) {
    app.phone.emit('Radar.location', { user: { place } })
    await pause(0)
    return rewardedPlaces(app.state())
  }
  return { ...app, visit }
}

const rewardedPlaces = ({ video }: RootState) => video.locationVideoRewards.map(({ merchantName }) => merchantName)

test.each([
  ['a café', CAFE, ['Corner Café']],
  ['a shop', { name: 'Books', categories: ['shopping-retail'] }, ['Books']],
  ['a gym', { name: 'Gym', categories: ['sports-recreation'] }, []],
  ['a place without a name', { categories: ['food-beverage'] }, []],
  ['a place without categories', { name: 'Somewhere' }, []],
  ['no place', undefined, []],
])('a visit to %s', async (_, place, rewarded) => {
  const { phone, visit } = await start()
  expect(await visit(place)).toEqual(rewarded)
  expect(phone.events('Adding Location Video Reward')).toHaveLength(rewarded.length)
})

test('one visit counts for each UTC day', async () => {
  const { visit } = await start()
  vi.setSystemTime('2030-03-01T00:01:00Z')
  await visit(CAFE)

  vi.setSystemTime('2030-03-01T23:59:00Z')
  expect(await visit({ ...CAFE, name: 'Diner' })).toEqual(['Corner Café'])
  vi.setSystemTime('2030-03-02T00:01:00Z')
  expect(await visit({ ...CAFE, name: 'Diner' })).toEqual(['Diner'])
})

test('a visit that starts the process waits for the stored copy and the consents, and counts for its own day', async () => {
  const { server, phone, persistor } = await start()
  await persistor.flush()
  const release = server.hold('GET /policyAuthorization')
  const { store, persistor: restarted } = createAppStore()
  listenForVisits(store, restarted)

  vi.setSystemTime('2030-03-01T23:59:00Z')
  phone.emit('Radar.location', { user: { place: CAFE } })
  await restarted.bootstrapped
  await expect.poll(() => server.calls('GET /policyAuthorization')).toHaveLength(2)
  expect(phone.events('Adding Location Video Reward')).toEqual([])

  vi.setSystemTime('2030-03-02T08:00:00Z')
  release()
  await expect
    .poll(() => store.getState().video.locationVideoRewards)
    .toMatchObject([{ merchantName: 'Corner Café', date: '2030-03-01T23:59:00.000Z' }])
  phone.emit('Radar.location', { user: { place: { ...CAFE, name: 'Diner' } } })
  await expect.poll(() => rewardedPlaces(store.getState())).toEqual(['Diner'])
})

test.each<[string, AppThunk<unknown>]>([
  ['the consent was withdrawn', recordConsents([{ policyName: 'precise_geo_data', authorized: false }])],
  ['the log-out', logout({ isUserInitiated: true })],
])('a visit that is reported after %s is neither kept nor tracked', async (_, end) => {
  const { phone, dispatch, visit } = await start()
  const ending = dispatch(end)
  expect(await visit(CAFE)).toEqual([])
  await ending
  expect(await visit(CAFE)).toEqual([])
  expect(phone.events('Adding Location Video Reward')).toEqual([])
})

test('an event that makes no sense is reported, like an error of the partner', async () => {
  const { phone, visit } = await start()
  await visit({ name: 'Odd', categories: 7 })
  phone.emit('Radar.error', 'ERROR_LOCATION')

  expect(phone.events('Radar Location Handler Error')).toMatchObject([{ error: expect.any(String) }])
  expect(phone.events('Radar Error Handler')).toMatchObject([{ err: 'ERROR_LOCATION' }])
})
