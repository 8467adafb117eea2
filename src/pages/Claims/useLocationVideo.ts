import { useContext, useEffect, useState } from 'react'
import { useAppSelector } from '../../store/hooks'
import { oldestOpenReward } from '../../store/video/videoRules'
import { RewardedVideoContext, RewardedVideoPlacement } from '../RewardedVideo/shared/RewardedVideoContext'
import type { LocationVideoData } from './stackedClaim'

/** The store visit whose video can be watched now. */
export function useLocationVideo(): LocationVideoData | undefined {
  const { getPlacementRewardAmount, isLoading, isAvailabilityDetermined } = useContext(RewardedVideoContext)
  const visit = useAppSelector((state) => oldestOpenReward(state.video.locationVideoRewards))
  const [rewardAmount, setRewardAmount] = useState<number>()
  const isOffered = !!visit && isAvailabilityDetermined && !isLoading

  useEffect(() => {
    if (isOffered) void getPlacementRewardAmount(RewardedVideoPlacement.LOCATION_REWARD).then(setRewardAmount)
  }, [getPlacementRewardAmount, isOffered])

  if (!isOffered || rewardAmount === undefined) return undefined
  return { date: visit.date, merchantName: visit.merchantName, rewardAmount }
}
