import { expect, test, vi } from 'vitest'
import { startTestApp, startTestPhone } from '../../simulator/startTestApp'
import { createAppStore } from '../store/store'
import { pause } from '../utils/time'
import { listenForVisits } from './locationEvents'

const CAFE = { name: 'Corner Café', categories: ['coffee-shop', 'food-beverage'] }

async function start() {
  const app = await startTestApp({ user: 'ann' })
  listenForVisits(app.store, app.persistor)

  /** Returns the places that have earned a reward by then. */
  async function visit(place?: object) {
    app.phone.emit('Radar.location', { user: { place } })
    await pause(0)
    return app.state().video.locationVideoRewards.map(({ merchantName }) => merchantName)
  }
  return { ...app, visit }
}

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

test('a visit that starts the process is not lost under the stored copy', async () => {
  const { phone } = await startTestPhone()
  phone.setup.disk.setItem('root', JSON.stringify({ version: 7, sections: { video: { locationVideoRewards: [] } } }))
  const { store, persistor } = createAppStore()
  listenForVisits(store, persistor)

  phone.emit('Radar.location', { user: { place: CAFE } })
  await persistor.bootstrapped
  expect(store.getState().video.locationVideoRewards).toHaveLength(1)
})

test('an event that makes no sense is reported, like an error of the partner', async () => {
  const { phone, visit } = await start()
  await visit({ name: 'Odd', categories: 7 })
  phone.emit('Radar.error', 'ERROR_LOCATION')

  expect(phone.events('Radar Location Handler Error')).toMatchObject([{ error: expect.any(String) }])
  expect(phone.events('Radar Error Handler')).toMatchObject([{ err: 'ERROR_LOCATION' }])
})
