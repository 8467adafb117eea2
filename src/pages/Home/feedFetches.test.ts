import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { SECOND } from '../../utils/time'
import { fetchOnFocus } from './feedFetches'

const POINTS_TABLE = 'GET /user/pointsMap'

test('a server that is away is asked ever more rarely, and no more once Home is left', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  server.always(POINTS_TABLE, 404)
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  const isAsking = () => state().pendingRequests.pendingRequests.some(({ isPending }) => isPending)
  async function asksWithin(seconds: number) {
    await expect.poll(isAsking).toBe(false)
    vi.advanceTimersByTime(seconds * SECOND)
    return isAsking()
  }

  const leave = dispatch(fetchOnFocus(false))
  for (const seconds of [5, 10, 20, 30, 30]) {
    expect([await asksWithin(seconds / 2), await asksWithin(seconds / 2)]).toEqual([false, true])
  }

  leave()
  expect(await asksWithin(600)).toBe(false)
})
