import { expect, onTestFinished, test, vi } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { fetchSpotlightFeatures } from './spotlightOperations'

test('the cards stay when a fetch fails, and go when the server has none', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  onTestFinished(() => void vi.useRealTimers())
  const fetchAfter = (ms: number) => {
    vi.setSystemTime(Date.now() + ms)
    return dispatch(fetchSpotlightFeatures())
  }
  await fetchAfter(0)
  await fetchAfter(3999)
  expect(server.calls('GET /spotlightFeatures')).toHaveLength(1)

  server.next('GET /spotlightFeatures', 'html')
  await fetchAfter(1)
  expect(state().spotlight).toMatchObject({ features: { length: 3 }, isFetchingSpotlightFeatures: false })

  server.next('GET /spotlightFeatures', 'empty')
  await fetchAfter(4000)
  expect(state().spotlight.features).toEqual([])
})

test('every example card has its picture', async () => {
  const { dispatch } = await startTestApp({ user: 'ann' })
  const { spotlightFeatures } = await dispatch(fetchSpotlightFeatures()).unwrap()

  for (const { image } of spotlightFeatures) expect((await fetch(image)).headers.get('content-type')).toBe('image/jpeg')
})
