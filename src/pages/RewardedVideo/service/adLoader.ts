import { analytics } from '../../../analytics/analytics'
import { guarded } from '../../../analytics/crashLog'
import { describeFailure } from '../../../api/ApiError'
import { getLevelplaySecrets } from '../../../api/config'
import { runWhileActive } from '../../../hooks/appStateEffects'
import { IronSource, LevelPlay, LevelPlayRewardedAd, type RewardedAdListener } from '../../../native/LevelPlay'
import { forSameUser, UserLeftError } from '../../../utils/sameUser'
import { SECOND } from '../../../utils/time'

const ANSWER_TIMEOUT = 30 * SECOND
const NO_ANSWER = { message: 'The ad partner did not answer' }

export type AdState = {
  isRewardedVideoAvailable: boolean
  isRewardedVideoVisible: boolean
  isLoading: boolean
  isAvailabilityDetermined: boolean
}

type Host = {
  update(change: Partial<AdState>): void
  /** Called before the `update` of a failure (true), and of a loaded or closed ad (false). */
  allowFallback(isAllowed: boolean): void
  onReward(placement: string): void
}

const UNAVAILABLE = { isRewardedVideoAvailable: false, isLoading: false, isAvailabilityDetermined: true }

const track = (event: string, properties?: object) =>
  analytics.trackWithProperties(`[RewardedVideo] ${event}`, { mediator: 'LEVELPLAY', ...properties })

/** Starts the ad SDK, keeps its one rewarded ad loaded, and shows it. */
export function createAdLoader({ update, allowFallback, onReward }: Host) {
  const { appId: appKey, rewardedVideoAdUnitId: adUnitId } = getLevelplaySecrets()
  let userId = ''
  let hasAd = false
  let isStopped = false
  let failedStep: (() => void) | undefined
  let stopWaiting: (() => void) | undefined
  let showCalls = 0

  function settle(failed?: () => void) {
    stopWaiting?.()
    stopWaiting = undefined
    failedStep = failed
  }

  /** An error or a long silence counts as a failure. An answer that comes later still reaches its listener. */
  async function attempt(call: () => unknown, onFailure: (error: unknown) => void) {
    settle()
    // A phone may load nothing for an app that is not in front.
    stopWaiting = runWhileActive(() => {
      const timeout = setTimeout(onFailure, ANSWER_TIMEOUT, NO_ANSWER)
      return () => clearTimeout(timeout)
    })
    try {
      await call()
    } catch (failure) {
      onFailure(describeFailure(failure))
    }
  }

  function init() {
    void attempt(() => LevelPlay.init({ appKey, userId }, { onInitSuccess, onInitFailed }), onInitFailed)
  }

  function onInitFailed(error: unknown) {
    if (isStopped) return
    settle(init)
    analytics.trackWithProperties('[RewardedVideo] SDK Init Failed - Fallback Enabled', { error })
    allowFallback(true)
    update(UNAVAILABLE)
  }

  function onInitSuccess() {
    if (isStopped) return
    if (hasAd) return load()
    if (!adUnitId) {
      settle()
      track('Failed to initialize Ad Unit - Missing ID')
      return update({ isLoading: false })
    }
    try {
      LevelPlayRewardedAd.create(adUnitId)
      LevelPlayRewardedAd.setListener(listener)
    } catch (failure) {
      return onInitFailed(describeFailure(failure))
    }
    hasAd = true
    load()
    track('Initializing Ad Unit', { adUnitId })
  }

  function load() {
    update({ isLoading: true })
    void attempt(() => LevelPlayRewardedAd.loadAd(), onAdLoadFailed)
  }

  function onAdLoadFailed(error: unknown) {
    if (isStopped) return
    settle(load)
    track('Ad Load Failed - Fallback Enabled', { error })
    allowFallback(true)
    update(UNAVAILABLE)
  }

  const listener: RewardedAdListener = {
    onAdLoadFailed,
    onAdLoaded(adInfo) {
      settle()
      track('Ad loaded', adInfo)
      allowFallback(false)
      update({ isRewardedVideoAvailable: true, isLoading: false, isAvailabilityDetermined: true })
    },
    onAdDisplayed(adInfo) {
      track('Ad displayed', adInfo)
      update({ isRewardedVideoVisible: true })
    },
    onAdDisplayFailed(error, adInfo) {
      track('Ad show failed', { error, ...adInfo })
      update({ isRewardedVideoVisible: false })
      load()
    },
    onAdClicked: (adInfo) => track('Ad clicked', adInfo),
    onAdClosed(adInfo) {
      track('Ad closed', adInfo)
      allowFallback(false)
      update({ isRewardedVideoVisible: false })
      load()
    },
    onAdRewarded(reward, adInfo) {
      const placement = adInfo?.impressionData?.placement ?? ''
      track('Ad watched (Rewarded)', { placement, rewardName: reward?.name, ...adInfo })
      onReward(placement)
    },
  }

  return {
    start(id: number) {
      userId = String(id)
      init()
    },

    retryFailed: () => failedStep?.(),

    reload() {
      if (!hasAd) return analytics.track('[RewardedVideo] Manual load requested but ad instance not ready')
      analytics.track('[RewardedVideo] Manual load requested')
      load()
    },

    async show(placement: string) {
      if (!hasAd) return analytics.track('[RewardedVideo] Rewarded Ad instance not ready')
      track('Show Rewarded Video Click', { placement })
      const call = ++showCalls
      try {
        await forSameUser(IronSource.setDynamicUserId(userId))
        await IronSource.setMetaData('AppLovin_AgeRestrictedUser', ['false'])
        if (!(await forSameUser(LevelPlayRewardedAd.isAdReady()))) {
          track('Rewarded Video not available', { placement })
          const isLoading = stopWaiting !== undefined
          return isLoading ? undefined : load()
        }
        if (await forSameUser(LevelPlayRewardedAd.isPlacementCapped(placement))) {
          track('Rewarded Video placement is capped', { placement })
        }
        // Of two calls that overlap, only the later one shows the ad.
        if (call === showCalls && !isStopped) await LevelPlayRewardedAd.showAd(placement)
      } catch (failure) {
        if (failure instanceof UserLeftError) return
        track('Error trying to show video', { error: describeFailure(failure), placement })
      }
    },

    stop() {
      isStopped = true
      settle()
      if (hasAd) void guarded('stopVideoService', () => LevelPlayRewardedAd.setListener(undefined))
    },
  }
}
