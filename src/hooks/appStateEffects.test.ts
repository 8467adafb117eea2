import { expect, test, vi } from 'vitest'
import { startTestPhone } from '../../simulator/startTestApp'
import { MINUTE, SECOND } from '../utils/time'
import { onReturnToApp, runWhileActive } from './appStateEffects'

test('a trip to the background counts as one return', async () => {
  const { phone } = await startTestPhone()
  const refetch = vi.fn()
  const stop = onReturnToApp(refetch)

  phone.toBackground()
  expect(refetch).not.toHaveBeenCalled()
  phone.toForeground()
  stop()
  phone.toBackground()
  phone.toForeground()

  expect(refetch).toHaveBeenCalledOnce()
})

test('an effect rests while the app is away, and each of its runs is cleaned up once', async () => {
  const { phone } = await startTestPhone()
  const steps: string[] = []
  const stop = runWhileActive(() => {
    steps.push('run')
    return () => steps.push('clean up')
  })

  phone.toBackground()
  expect(steps).toEqual(['run', 'clean up'])
  phone.toForeground()
  stop()
  phone.toBackground()
  phone.toForeground()

  expect(steps).toEqual(['run', 'clean up', 'run', 'clean up'])
})

test.each([
  ['in Los Angeles', '2025-03-05T07:59:30Z'],
  ['in Los Angeles in summer', '2025-07-05T06:59:30Z'],
  ['in UTC', '2025-03-04T23:59:30Z'],
  ['for the phone', '2025-03-05T10:59:30Z'],
])('what counts by the day starts over when a day begins %s, and only then', async (_, now) => {
  vi.stubEnv('TZ', 'Pacific/Auckland')
  await startTestPhone()
  vi.useFakeTimers({ now: new Date(now) })
  const effect = vi.fn()
  const stop = runWhileActive(effect, { eachDay: true })

  vi.advanceTimersByTime(30 * SECOND)
  expect(effect).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(10 * SECOND)
  expect(effect).toHaveBeenCalledTimes(2)
  vi.advanceTimersByTime(55 * MINUTE)
  expect(effect).toHaveBeenCalledTimes(2)
  stop()
  vi.useRealTimers()
})

test('a promise is no cleanup', async () => {
  await startTestPhone()

  expect(runWhileActive(async () => {})).not.toThrow()
})
