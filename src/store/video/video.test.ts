import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { DAY } from '../../utils/time'
import { getDailyStreak } from './videoOperations'
import { addLocationVideoReward, addVideo, completeLocationVideoReward } from './videoSection'

test('one store visit a UTC day is rewarded', async () => {
  const { dispatch, state } = await startTestApp()
  const visit = (date: string, merchantName: string) => {
    vi.setSystemTime(date)
    dispatch(addLocationVideoReward({ date, merchantName }))
    return state().video.locationVideoRewards.map((reward) => reward.merchantName)
  }
  expect(visit('2026-05-20T08:00:00.000Z', 'Bakery')).toEqual(['Bakery'])
  dispatch(completeLocationVideoReward({ date: '2026-05-20T08:00:00.000Z' }))
  expect(visit('2026-05-20T23:59:00.000Z', 'Diner')).toEqual(['Bakery'])
  expect(visit('2026-05-21T00:01:00.000Z', 'Kiosk')).toEqual(['Kiosk'])
})

test('an answer from before a video does not take it back', async () => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  const answer = server.hold('GET /video/streak')
  const streak = dispatch(getDailyStreak())
  await expect.poll(() => server.calls('GET /video/streak')).toHaveLength(1)
  dispatch(addVideo({ provider: 'LEVELPLAY' }))
  answer()
  await streak
  expect(state().video).toMatchObject({
    todayVideos: { length: 1 },
    streak: { daily: { dailyStreak: 1, activeToday: true, forecast: expect.arrayContaining([0]) } },
  })
})

test.each([
  ['days slow', -3 * DAY],
  ['days ahead at the last video, and then put right', 3 * DAY],
])('a new day brings new videos to a phone whose clock was %s', async (_, error) => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  const now = Date.now()
  const watched = { date: new Date(now).toISOString(), provider: 'LEVELPLAY' } as const
  vi.setSystemTime(now + error)
  for (let video = 0; video < 3; video++) dispatch(addVideo(watched))
  if (error > 0) vi.setSystemTime(now)

  const counts = []
  for (const todayVideos of [[watched, watched, watched], []]) {
    server.next('GET /video/streak', { status: 200, body: { todayVideos } })
    await dispatch(getDailyStreak())
    counts.push(state().video.todayVideos.length)
  }
  expect(counts).toEqual([3, 0])
})

test('two videos raise the streak once, and the server then corrects only what it names', async () => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  const { forecast } = await dispatch(getDailyStreak()).unwrap()
  dispatch(addVideo({ provider: 'LEVELPLAY' }))
  dispatch(addVideo({ provider: 'FALLBACK' }))
  expect(state().video).toMatchObject({
    todayVideos: { length: 2 },
    streak: { daily: { dailyStreak: 1, activeToday: true } },
  })

  server.next('GET /video/streak', { status: 200, body: { totalEarnings: '15', forecast: null } })
  await dispatch(getDailyStreak())
  expect(state().video).toMatchObject({
    todayVideos: [],
    streak: { daily: { dailyStreak: 1, totalEarnings: 15, forecast } },
  })
})
