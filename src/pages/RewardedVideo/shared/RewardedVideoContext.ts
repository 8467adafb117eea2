import { createContext } from 'react'
import { analytics } from '../../../analytics/analytics'

export const RewardedVideoPlacement = {
  HOME_SCREEN: 'Home_Screen',
  LOCATION_REWARD: 'Location_Reward',
  ZUVI_GAME: 'Zuvi_Game',
  GAME_REPLAY: 'Game_Replay',
} as const
export type RewardedVideoPlacement = (typeof RewardedVideoPlacement)[keyof typeof RewardedVideoPlacement]

export const REWARDED_VIDEO_POINTS = 5

export type RewardedVideoContextValue = {
  /** The server has barred the user from videos, so do not wait for one. */
  isBarred: boolean
  isRewardedVideoAvailable: boolean
  isRewardedVideoVisible: boolean
  isLoading: boolean
  isAvailabilityDetermined: boolean
  totalWatchedToday: number
  /** The videos a day. The screens apply it; `showRewardedVideo` does not. */
  userVideoCapValue: number
  canUseFallback: boolean
  isClaimingFallback: boolean
  showRewardedVideo(placement?: RewardedVideoPlacement, onReward?: () => void): void
  loadRewardedVideo(): void
  claimFallbackReward(placement?: RewardedVideoPlacement): Promise<void>
  getPlacementRewardAmount(placement: string): number
  /** Each of the three: whether the ad partner reports that placement as capped. */
  checkLocationPlacement(): Promise<boolean>
  checkMainPlacement(): Promise<boolean>
  checkGamePlacement(): Promise<boolean>
}

const cannot = (what: string) => analytics.track(`[RewardedVideo] No provider initialized, cannot ${what}`)

/** The value for a user who is barred from videos. */
export const NO_VIDEO_SERVICE: RewardedVideoContextValue = {
  isBarred: true,
  isRewardedVideoAvailable: false,
  isRewardedVideoVisible: false,
  isLoading: true,
  isAvailabilityDetermined: false,
  totalWatchedToday: 0,
  userVideoCapValue: 3,
  canUseFallback: false,
  isClaimingFallback: false,
  showRewardedVideo: () => cannot('show video'),
  loadRewardedVideo: () => cannot('load video'),
  claimFallbackReward: async () => cannot('claim fallback'),
  getPlacementRewardAmount: () => REWARDED_VIDEO_POINTS,
  checkLocationPlacement: async () => false,
  checkMainPlacement: async () => false,
  checkGamePlacement: async () => false,
}

export const RewardedVideoContext = createContext(NO_VIDEO_SERVICE)
