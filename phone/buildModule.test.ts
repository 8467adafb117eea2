import { expect, test, vi } from 'vitest'
import type { Radar } from '../src/native/Radar'
import { buildModule } from './buildModule'

test('a module that the build lacks fails its calls and hears nothing, and the app runs on', async () => {
  const radar = buildModule<Radar>('Radar', undefined)

  await expect(radar.permissionStatus()).rejects.toThrow('Radar is not part of this build')
  expect(() => radar.stopTracking()).not.toThrow()
  expect(() => radar.onLocation(() => {})()).not.toThrow()
})

test('a module that the build has gets the calls, and its events are heard under their native names', async () => {
  const listen = vi.fn(() => () => {})
  const linked = { module: { permissionStatus: async () => 'DENIED' }, listen }
  const radar = buildModule<Radar>('Radar', linked, {
    events: { onLocation: 'location' },
    whenMissing: { permissionStatus: async () => 'UNKNOWN' },
  })
  const listener = () => {}
  radar.onLocation(listener)
  radar.onError(listener)

  expect(await radar.permissionStatus()).toBe('DENIED')
  expect(listen.mock.calls).toEqual([
    ['location', listener],
    ['onError', listener],
  ])
})
