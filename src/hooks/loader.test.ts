import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { noteCall, noteOutcome } from '../api/serverContact'
import { SECOND } from '../utils/time'
import { createLoader } from './loader'

beforeEach(() => {
  // The last call of an earlier test file may have failed.
  noteOutcome(true)
  vi.useFakeTimers({ now: 0 })
})
afterEach(() => void vi.useRealTimers())

const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * SECOND)
const down = () => Promise.reject(new Error('500'))
const silent = () => new Promise<string>(() => {})
const up = () => Promise.resolve('list')

function startLoader(answer: () => Promise<string>) {
  const server = { answer }
  const requests: { second: number; isRetry: boolean }[] = []
  const loader = createLoader(({ isRetry }) => {
    requests.push({ second: Date.now() / SECOND, isRetry })
    return server.answer()
  })
  const shown = [loader.getState().status]
  loader.subscribe(() => shown.at(-1) === loader.getState().status || shown.push(loader.getState().status))
  loader.resume({ refetch: true })
  return { server, loader, requests, shown, seconds: () => requests.map(({ second }) => second) }
}

test.each([
  ['fails', down, 'failed', [0, 2, 6, 14, 30, 60, 90, 120]],
  ['gets no answer', silent, 'slow', [0, 15, 45, 105, 225]],
])('a read that %s is explained in time, and recovers with growing gaps', async (_, answer, status, expected) => {
  const { server, shown, seconds } = startLoader(answer)
  await wait(10)
  expect(shown).toEqual(['loading', status])

  await wait(100)
  server.answer = up
  await wait(600)

  expect(seconds()).toEqual(expected)
  expect(shown).toEqual(['loading', status, 'loaded'])
})

test('a covered page sends nothing, and retries at once when it is back', async () => {
  const { server, loader, requests } = startLoader(down)
  loader.pause()
  await wait(100)
  server.answer = up
  loader.resume({ refetch: false })
  await wait(0)
  loader.pause()
  loader.resume({ refetch: false })

  expect(requests).toEqual([
    { second: 0, isRetry: false },
    { second: 100, isRetry: true },
  ])
  expect(loader.getState()).toEqual({ status: 'loaded', hasLoaded: true, data: 'list' })
})

test('the late failure of an older request does not replace what "Try again" has loaded', async () => {
  const { server, loader, shown, seconds } = startLoader(() => new Promise((_, reject) => setTimeout(reject, 12_000)))
  await wait(10)
  server.answer = up
  await loader.retry()
  await wait(100)

  expect(shown).toEqual(['loading', 'slow', 'loading', 'loaded'])
  expect(seconds()).toEqual([0, 10])
})

test('a correcting fetch that fails keeps the data, and is retried', async () => {
  const { loader, seconds } = startLoader(up)
  await wait(10)
  loader.follow(down())
  await wait(1)
  expect(loader.getState()).toEqual({ status: 'failed', hasLoaded: true, data: 'list' })

  await wait(100)
  expect(seconds()).toEqual([0, 12])
  expect(loader.getState().status).toBe('loaded')
})

test('while the server is away, five reads send as many requests as one, and all return with it', async () => {
  let isUp = false
  const sent: number[] = []
  const loaders = Array.from({ length: 5 }, () =>
    createLoader(() => {
      sent.push(Date.now() / SECOND)
      noteCall()
      noteOutcome(isUp)
      return isUp ? up() : down()
    }),
  )
  for (const loader of loaders) loader.resume({ refetch: true })
  await wait(600)
  expect(sent.filter((second) => second > 300).length).toBeLessThanOrEqual(10)

  isUp = true
  await wait(30)
  expect(loaders.map((loader) => loader.getState().status)).toEqual(Array(5).fill('loaded'))
})
