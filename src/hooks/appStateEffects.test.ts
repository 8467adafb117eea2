import { expect, test, vi } from 'vitest'
import { startTestPhone } from '../../simulator/startTestApp'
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

test('a promise is no cleanup', async () => {
  await startTestPhone()

  expect(runWhileActive(async () => {})).not.toThrow()
})
