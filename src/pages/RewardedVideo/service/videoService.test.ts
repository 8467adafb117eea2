import { expect, onTestFinished, test, vi } from 'vitest'
import { startTestApp } from '../../../../simulator/startTestApp'
import type { Destination } from '../../../hooks/navigation'
import { getDailyStreak } from '../../../store/video/videoOperations'
import { addLocationVideoReward } from '../../../store/video/videoSection'
import { onFlash, type Flash } from '../../../utils/flash'
import { readPageWith } from '../../../utils/samePage'
import { endUserSession } from '../../../utils/sameUser'
import { DAY, SECOND } from '../../../utils/time'
import { STARTING, startVideoService } from './videoService'

const LOAD = 'LevelPlayRewardedAd.loadAd'
const SHOW = 'LevelPlayRewardedAd.showAd'
const FALLBACK = 'POST /video/fallback'

type App = Awaited<ReturnType<typeof startTestApp>>

async function start(prepare?: (app: App) => unknown) {
  const app = await startTestApp({ user: 'ann' })
  await prepare?.(app)
  const seen = { state: STARTING, opened: [] as Destination[], flashes: 0, flash: undefined as Flash | undefined }
  const service = startVideoService({
    store: app.store,
    onChange: (state) => (seen.state = state),
    open: (destination) => seen.opened.push(destination),
  })
  onTestFinished(service.stop)
  onTestFinished(
    onFlash((flash) => {
      seen.flashes++
      seen.flash = flash
    }),
  )
  // The simulated partner answers within a few microtasks.
  await new Promise((resolve) => setImmediate(resolve))

  function leaveAndReturn() {
    app.phone.toBackground()
    app.phone.toForeground()
  }
  const events = (name: string) => app.phone.events(`[RewardedVideo] ${name}`)
  return { ...app, service, seen, events, leaveAndReturn }
}

const stopTime = () => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'], now: Date.now() })

const withoutAds = ({ phone }: App) => phone.always(LOAD, 'noFill')

test('an ad whose reward is reported twice counts once', async () => {
  const { service, seen, state, phone, events } = await start()
  phone.next(SHOW, 'watched', 2)
  await service.show()
  await expect.poll(() => events('Ad watched (Rewarded)')).toHaveLength(2)
  await expect.poll(() => seen.opened).toHaveLength(1)
  expect(state().video.todayVideos).toHaveLength(1)
})

test('a double tap plays one video, which the partner reports and the app counts', async () => {
  const { service, seen, state, phone, server } = await start()
  await Promise.all([service.show(), service.show()])

  await expect
    .poll(() => seen.opened)
    .toEqual([['RewardedVideoStreakSuccess', { points: 5, placement: 'Home_Screen' }]])
  expect(phone.callsTo(SHOW)).toHaveLength(1)
  expect(state().video.todayVideos).toHaveLength(1)
  expect(server.account('ann').user.points).toBe(4205)
})

test("a game's video runs its callback once, even when capped, and counts for nothing", async () => {
  const { service, seen, state, phone, events } = await start()
  const callback = vi.fn()
  phone.next('LevelPlayRewardedAd.isPlacementCapped', 'capped')
  await service.show('Zuvi_Game', callback)
  await expect.poll(() => events('Ad closed')).toHaveLength(1)
  expect(events('Rewarded Video placement is capped')).toMatchObject([{ placement: 'Zuvi_Game' }])
  expect(seen.opened).toEqual([])

  await service.show('Zuvi_Game')
  await expect.poll(() => seen.opened).toMatchObject([['RewardedVideoSuccess', { placement: 'Zuvi_Game' }]])
  expect(callback).toHaveBeenCalledOnce()
  expect(state().video.todayVideos).toEqual([])
})

test.each([
  ['watched', true],
  ['closed', false],
  ['displayFailed', false],
])('a store visit whose video ends as "%s" is used up: %s', async (outcome, completed) => {
  const { service, state, dispatch, phone } = await start()
  dispatch(addLocationVideoReward({ date: new Date().toISOString(), merchantName: 'Bakery' }))
  phone.next(SHOW, outcome)
  await service.show('Location_Reward')
  await expect.poll(() => phone.callsTo(LOAD)).toHaveLength(2)
  expect(state().video).toMatchObject({ locationVideoRewards: [{ completed }], todayVideos: [] })
})

test("a store visit's video that pays over another page names the visit's own points", async () => {
  const { service, seen } = await start()
  let page = 'Home'
  readPageWith(() => page)
  onTestFinished(() => readPageWith(() => undefined))
  const shown = service.show('Location_Reward')
  page = 'Cashout'
  await shown
  await expect.poll(() => seen).toMatchObject({ opened: [], flash: { message: 'You earned 10 PTS' } })
})

test('a reward that arrives after a log-out changes nothing', async () => {
  const { service, state, phone } = await start()
  await service.show()
  endUserSession()
  await expect.poll(() => phone.callsTo(LOAD)).toHaveLength(2)
  expect(state().video.todayVideos).toEqual([])
})

test.each([
  ['LevelPlay.init', 'initFailed'],
  ['LevelPlay.init', 'failure'],
  ['LevelPlay.init', 'silence'],
  [LOAD, 'noFill'],
  [LOAD, 'failure'],
  [LOAD, 'silence'],
])('when %s ends in "%s" the fallback is offered, and a return brings an ad', async (call, outcome) => {
  const { seen, leaveAndReturn } = await start(({ phone }) => {
    phone.next(call, outcome)
    stopTime()
  })
  vi.advanceTimersByTime(29 * SECOND)
  expect(seen.state.isLoading).toBe(outcome === 'silence')
  vi.advanceTimersByTime(SECOND)
  vi.useRealTimers()
  expect(seen.state).toMatchObject({ isLoading: false, isAvailabilityDetermined: true, canUseFallback: true })

  leaveAndReturn()
  await expect.poll(() => seen.state).toMatchObject({ isRewardedVideoAvailable: true, canUseFallback: false })
})

test('the time in which the app is not in front does not count as the silence of the ad partner', async () => {
  const { seen, phone } = await start(({ phone }) => {
    phone.next(LOAD, 'silence')
    stopTime()
  })
  phone.toBackground()
  vi.advanceTimersByTime(40 * SECOND)
  expect(seen.state.isLoading).toBe(true)
  phone.toForeground()
  vi.advanceTimersByTime(30 * SECOND)
  vi.useRealTimers()
  expect(seen.state.isLoading).toBe(false)
})

test('a fallback reward is paid once, and the next day it is offered again', async () => {
  const { service, seen, server, state, leaveAndReturn } = await start(withoutAds)
  await Promise.all([service.claimFallback(), service.claimFallback()])
  expect(server.calls(FALLBACK)).toHaveLength(1)
  expect(seen).toMatchObject({
    state: { canUseFallback: false },
    opened: [['RewardedVideoStreakSuccess', { points: 5, isFallback: true }]],
  })

  vi.setSystemTime(Date.now() + DAY)
  leaveAndReturn()
  await expect.poll(() => seen.state.canUseFallback).toBe(true)
  expect(state().video).toMatchObject({ todayVideos: [], streak: { daily: { day: 2, dailyStreak: 1 } } })
})

test.each([
  { fault: { status: 400, body: { alreadyClaimed: true } }, errors: ['Request failed with status code 400'] },
  { fault: { status: 500, body: { error: 'Enough', maxReached: true } }, errors: ['Enough'] },
  { fault: { status: 200, body: { success: false } }, isOffered: true, errors: [] },
  { fault: 'empty' as const, isOffered: true, errors: [] },
  // The root modal says that the outcome is open.
  { fault: { status: 500, body: { error: 'Out of order' } }, isOffered: true, errors: ['Out of order'] },
  { fault: 'offline' as const, isOffered: true, errors: ['Network Error'] },
])('after a fallback claim that ends in $fault it is offered again: $isOffered', async (claim) => {
  const { fault, isOffered = false, errors } = claim
  const { service, seen, server, state, events, leaveAndReturn } = await start(withoutAds)
  server.next(FALLBACK, fault)
  await service.claimFallback()
  await expect.poll(() => state().video.isFetchingDailyStreak).toBe(false)
  leaveAndReturn()
  await expect.poll(() => seen).toMatchObject({ state: { isLoading: false, canUseFallback: isOffered }, flashes: 0 })
  expect(seen.opened).toEqual([])
  expect(events('Fallback Claim Error').map(({ error }) => error)).toEqual(errors)
})

test('a fallback reward whose answer is lost is shown as paid', async () => {
  const { service, seen, server } = await start(withoutAds)
  server.next(FALLBACK, 'lost')
  await service.claimFallback()
  expect(seen).toMatchObject({
    state: { canUseFallback: false },
    opened: [['RewardedVideoStreakSuccess', { points: 5, isFallback: true }]],
    flashes: 0,
  })
})

test('a fallback claim that the network has sent twice shows up in the streak', async () => {
  const { service, seen, server, state } = await start(withoutAds)
  server.next(FALLBACK, 'twice')
  await service.claimFallback()
  expect(seen).toMatchObject({ state: { canUseFallback: false }, flashes: 0 })
  await expect.poll(() => state().video.streak.daily.dailyStreak).toBe(1)
})

test('a log-out during a fallback claim is no error', async () => {
  const { service, seen, server, events, state } = await start(withoutAds)
  const answer = server.hold(FALLBACK)
  const claim = service.claimFallback()
  await expect.poll(() => server.calls(FALLBACK)).toHaveLength(1)
  endUserSession()
  answer()
  await claim
  expect(events('Fallback Claim Error')).toEqual([])
  expect(seen).toMatchObject({ opened: [], flashes: 0 })
  expect(state().video.todayVideos).toEqual([])
})

test('a return on the same day fetches nothing and keeps the loaded ad', async () => {
  const { state, phone, leaveAndReturn } = await start(({ dispatch }) => dispatch(getDailyStreak()))
  leaveAndReturn()
  expect(state().video.isFetchingDailyStreak).toBe(false)
  expect(phone.callsTo(LOAD)).toHaveLength(1)
})
