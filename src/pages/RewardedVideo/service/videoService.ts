import { analytics } from '../../../analytics/analytics'
import { runWhileActive } from '../../../hooks/appStateEffects'
import type { Destination } from '../../../hooks/navigation'
import type { AppDispatch } from '../../../store/createAppAsyncThunk'
import { fresh } from '../../../store/freshFetch'
import type { RootState } from '../../../store/rootReducer'
import { isOutcomeOpen } from '../../../store/sendOnce'
import { claimVideoFallback, getDailyStreak } from '../../../store/video/videoOperations'
import { oldestOpenReward, todaysLocationRewards, utcDayOf } from '../../../store/video/videoRules'
import { addVideo, completeLocationVideoReward, markFallbackUsed } from '../../../store/video/videoSection'
import { flashFailure, showFlash } from '../../../utils/flash'
import { samePage } from '../../../utils/samePage'
import { sameUser } from '../../../utils/sameUser'
import { pause } from '../../../utils/time'
import { REWARDED_VIDEO_POINTS, RewardedVideoPlacement } from '../shared/RewardedVideoContext'
import { createAdLoader, type AdState } from './adLoader'

const { HOME_SCREEN, LOCATION_REWARD, ZUVI_GAME } = RewardedVideoPlacement
const SUCCESS_PAGE_DELAY = 250

type VideoServiceState = AdState & { canUseFallback: boolean; isClaimingFallback: boolean }

export const STARTING: VideoServiceState = {
  isRewardedVideoAvailable: false,
  isRewardedVideoVisible: false,
  isLoading: true,
  isAvailabilityDetermined: false,
  canUseFallback: false,
  isClaimingFallback: false,
}

type Success = [
  page: 'RewardedVideoStreakSuccess' | 'RewardedVideoSuccess',
  params: { points: number; placement: string; isFallback?: true; merchantName?: string },
]

type Host = {
  store: { dispatch: AppDispatch; getState(): RootState; subscribe(listener: () => void): () => void }
  onChange(state: VideoServiceState): void
  open(destination: Destination): void
}

const LOCATION_REWARD_POINTS = 10

/** The points of one video. The experiment's value counts in every cohort. */
export const videoPointsOf = ({ experiment }: RootState) =>
  Math.max(0, Math.round(Number(experiment.experimentsV2.REWARDED_VIDEO_POINTS?.value))) || REWARDED_VIDEO_POINTS

/** A store visit has a reward of its own. */
export const placementPoints = (placement: string, videoPoints: number) =>
  placement === LOCATION_REWARD ? LOCATION_REWARD_POINTS : videoPoints

/** Plays videos for whoever is signed in, handles their rewards, and offers the fallback reward when there is none. */
export function startVideoService({ store: { dispatch, getState, subscribe }, onChange, open }: Host) {
  let state = STARTING
  let userId: number | null = null
  let latestShow: { isSameUser(): boolean; isHere(): boolean; callback?: () => void } | undefined

  const countToday = () => getState().video.todayVideos.length
  const mayOfferFallback = () => userId !== null && countToday() === 0 && getState().video.fallbackUsedOn !== utcDayOf()

  const ads = createAdLoader({
    update,
    onReward,
    allowFallback(isAllowed) {
      if (!isAllowed || mayOfferFallback()) state = { ...state, canUseFallback: isAllowed }
    },
  })

  function update(change: Partial<VideoServiceState>) {
    state = { ...state, ...change }
    onChange(state)
    offerFallbackIfDue()
  }

  function offerFallbackIfDue() {
    const hasNoAd = state.isAvailabilityDetermined && !state.isRewardedVideoAvailable
    if (!hasNoAd || state.canUseFallback || !mayOfferFallback()) return
    analytics.trackWithProperties('[RewardedVideo] No Inventory - Fallback Enabled', { videoCountToday: countToday() })
    update({ canUseFallback: true })
  }

  function endFallbackForToday() {
    dispatch(markFallbackUsed())
    update({ canUseFallback: false })
  }

  /** Over another page than the one that asked for the video, a message takes the page's place. */
  function showSuccess(isHere: () => boolean, [page, params]: Success) {
    if (isHere()) open([page, params])
    else showFlash({ message: `You earned ${params.points} PTS`, type: 'success' })
  }

  async function showStreakSuccess(isHere: () => boolean, params: Success[1]) {
    const same = sameUser()
    await pause(SUCCESS_PAGE_DELAY)
    if (same()) showSuccess(isHere, ['RewardedVideoStreakSuccess', params])
  }

  /** Returns the store's name if the visit was today. */
  function completeOldestVisit() {
    const visit = oldestOpenReward(getState().video.locationVideoRewards)
    if (!visit) return undefined
    dispatch(completeLocationVideoReward({ date: visit.date }))
    return todaysLocationRewards([visit])[0]?.merchantName
  }

  function onReward(placement: string) {
    // The partner may report one ad twice.
    const show = latestShow
    latestShow = undefined
    if (!show?.isSameUser()) return
    const points = placementPoints(placement, videoPointsOf(getState()))

    if (placement === ZUVI_GAME && show.callback) {
      show.callback()
    } else if (placement === HOME_SCREEN) {
      dispatch(addVideo({ provider: 'LEVELPLAY' }))
      void showStreakSuccess(show.isHere, { points, placement })
    } else {
      const merchantName = placement === LOCATION_REWARD ? completeOldestVisit() : undefined
      showSuccess(show.isHere, ['RewardedVideoSuccess', { points, placement, merchantName }])
    }
  }

  async function claimFallback(placement: string) {
    const same = sameUser()
    const isHere = samePage()
    const videoCountToday = countToday()
    analytics.trackWithProperties('[RewardedVideo] Fallback Claim Started', { placement, videoCountToday })
    const outcome = await dispatch(claimVideoFallback(placement))
    if (!same()) return

    if (claimVideoFallback.rejected.match(outcome)) {
      const { payload: failure, error } = outcome
      if (failure?.alreadyClaimed || failure?.maxReached) endFallbackForToday()
      else if (!isOutcomeOpen(error)) flashFailure()
      // An open claim may turn out to have been paid, and a refused one by an earlier claim.
      void dispatch(fresh(getDailyStreak())).then(() => same() && countToday() > 0 && endFallbackForToday())
      return
    }
    if (!outcome.payload.success) return

    const points = outcome.payload.points ?? videoPointsOf(getState())
    const claimed = { placement, points, videoCountToday: videoCountToday + 1 }
    analytics.trackWithProperties('[RewardedVideo] Fallback Claimed', claimed)
    endFallbackForToday()
    dispatch(addVideo({ provider: 'FALLBACK' }))
    await dispatch(fresh(getDailyStreak()))
    if (same()) await showStreakSuccess(isHere, { points, placement, isFallback: true })
  }

  function followStore() {
    const { id } = getState().auth.currentUser
    if (id !== userId) {
      userId = id
      update({ canUseFallback: false })
      if (id !== null) ads.start(id)
    }
    offerFallbackIfDue()
  }

  function refresh() {
    if (userId === null) return
    ads.retryFailed()
    if (getState().video.streakFetchedOn !== utcDayOf()) void dispatch(getDailyStreak())
  }

  // Not at the start: Home fetches the streak then.
  let hasStarted = false
  const stopRefreshing = runWhileActive(() => void (hasStarted && refresh()), { eachDay: true })
  hasStarted = true
  const subscriptions = [subscribe(followStore), stopRefreshing]
  followStore()

  return {
    load: ads.reload,

    show(placement: string = HOME_SCREEN, callback?: () => void) {
      latestShow = { isSameUser: sameUser(), isHere: samePage(), callback }
      return ads.show(placement)
    },

    async claimFallback(placement: string = HOME_SCREEN) {
      if (state.isClaimingFallback) return
      update({ isClaimingFallback: true })
      await claimFallback(placement).finally(() => update({ isClaimingFallback: false }))
    },

    stop() {
      for (const unsubscribe of subscriptions) unsubscribe()
      ads.stop()
    },
  }
}
