import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { SECOND } from '../../utils/time'
import { fetchFeed, hasFeedFailures, retryFeed } from './feedFetches'

const POINTS_TABLE = 'GET /user/pointsMap'
const FOCUS = { isFirst: false, isFocus: true }

async function start() {
  const app = await startTestApp({ user: 'ann' })
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  const isAsking = () => app.state().pendingRequests.pendingRequests.some(({ isPending }) => isPending)
  async function asksWithin(seconds: number) {
    await expect.poll(isAsking).toBe(false)
    vi.advanceTimersByTime(seconds * SECOND)
    return isAsking()
  }
  return { ...app, isAsking, asksWithin }
}

test('a server that is away is asked ever more rarely, and no more once Home is left', async () => {
  const { dispatch, server, asksWithin } = await start()
  server.always(POINTS_TABLE, 404)
  dispatch(fetchFeed(FOCUS))
  const leave = dispatch(retryFeed())
  for (const seconds of [5, 10, 20, 30, 30]) {
    expect([await asksWithin(seconds / 2), await asksWithin(seconds / 2)]).toEqual([false, true])
  }

  leave()
  expect(await asksWithin(600)).toBe(false)
})

test.each([
  ['alone', [], ['GET /user']],
  ['with the rest of the server', [POINTS_TABLE], expect.arrayContaining([POINTS_TABLE, 'GET /user', 'GET /offers'])],
])('a user record that fails %s is fetched again', async (_, others, expected) => {
  const { dispatch, state, server, isAsking, asksWithin } = await start()
  for (const call of ['GET /user', ...others]) server.next(call, 404)
  dispatch(fetchFeed(FOCUS))
  await expect.poll(() => hasFeedFailures(state()) && !isAsking()).toBe(true)
  const leave = dispatch(retryFeed())
  const before = server.calls().length
  expect(await asksWithin(5)).toBe(true)
  await expect.poll(() => hasFeedFailures(state())).toBe(false)
  leave()
  await expect
    .poll(() =>
      server
        .calls()
        .slice(before)
        .map(({ call }) => call),
    )
    .toEqual(expected)
})
