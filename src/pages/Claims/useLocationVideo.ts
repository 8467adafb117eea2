import { useContext } from 'react'
import { useAppSelector } from '../../store/hooks'
import { oldestOpenReward } from '../../store/video/videoRules'
import { RewardedVideoContext, RewardedVideoPlacement } from '../RewardedVideo/shared/RewardedVideoContext'
import type { LocationVideoData } from './stackedClaim'

/** The store visit whose video can be watched now. */
export function useLocationVideo(): LocationVideoData | undefined {
  const { getPlacementRewardAmount, isLoading, isAvailabilityDetermined } = useContext(RewardedVideoContext)
  const visit = useAppSelector((state) => oldestOpenReward(state.video.locationVideoRewards))
  if (!visit || !isAvailabilityDetermined || isLoading) return undefined
  const rewardAmount = getPlacementRewardAmount(RewardedVideoPlacement.LOCATION_REWARD)
  return { date: visit.date, merchantName: visit.merchantName, rewardAmount }
}
