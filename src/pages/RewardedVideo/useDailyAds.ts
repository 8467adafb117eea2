import { useContext } from 'react'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppSelector } from '../../store/hooks'
import { utcDayOf } from '../../store/video/videoRules'
import { RewardedVideoContext, RewardedVideoPlacement } from './shared/RewardedVideoContext'

/** What a video of the placement pays. */
export const useRewardAmount = (placement: string = RewardedVideoPlacement.HOME_SCREEN) =>
  useContext(RewardedVideoContext).getPlacementRewardAmount(placement)

/** Until the server's streak has been read today, the store's may be 0, or have lapsed since. */
export const useIsStreakKnown = () => useAppSelector(({ video }) => video.streakFetchedOn === utcDayOf())

/** The video service, for the screens that offer the day's videos. */
export function useDailyAds() {
  const videos = useContext(RewardedVideoContext)
  const press = useOnePress()
  const isBelowCap = videos.totalWatchedToday < videos.userVideoCapValue
  return {
    ...videos,
    isBelowCap,
    canWatch: isBelowCap && videos.isRewardedVideoAvailable,
    /** The title of a button that plays the next video. */
    claimTitle: videos.isLoading ? 'Loading' : 'Claim',
    watch: press(() => videos.showRewardedVideo(RewardedVideoPlacement.HOME_SCREEN)),
    claimFallback: () => videos.claimFallbackReward(RewardedVideoPlacement.HOME_SCREEN),
  }
}
