import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { goTo, nav } from '../../../hooks/navigation'
import { DATA_DIVIDEND_REASON, useDataDividendCallback } from '../../../hooks/useDataDividendCallback'
import { LevelPlayRewardedAd } from '../../../native/LevelPlay'
import { useAppSelector, useAppStore } from '../../../store/hooks'
import {
  NO_VIDEO_SERVICE,
  RewardedVideoPlacement,
  type RewardedVideoContextValue,
} from '../shared/RewardedVideoContext'
import { placementPoints, STARTING, startVideoService, videoPointsOf } from './videoService'

const { HOME_SCREEN, LOCATION_REWARD, ZUVI_GAME } = RewardedVideoPlacement

const PLACEMENT_CHECKS = {
  checkLocationPlacement: async () => LevelPlayRewardedAd.isPlacementCapped(LOCATION_REWARD),
  checkMainPlacement: async () => LevelPlayRewardedAd.isPlacementCapped(HOME_SCREEN),
  checkGamePlacement: async () => LevelPlayRewardedAd.isPlacementCapped(ZUVI_GAME),
}

type Value = RewardedVideoContextValue

/** Runs the video service and hands its value up. It renders nothing, so its start and end remount no screen. */
export function LevelPlayProvider({ publish }: { publish: (value: Value | undefined) => void }) {
  const store = useAppStore()
  const [state, setState] = useState(STARTING)
  const totalWatchedToday = useAppSelector(({ video }) => video.todayVideos.length)
  const videoPoints = useAppSelector(videoPointsOf)
  const service = useRef<ReturnType<typeof startVideoService>>(undefined)

  useEffect(() => {
    service.current = startVideoService({ store, onChange: setState, open: (destination) => goTo(nav, destination) })
    return service.current.stop
  }, [store])

  // The gate takes an action without arguments, so the requested video waits here during the opt-in.
  const requested = useRef<Parameters<Value['showRewardedVideo']>>([])
  const gate = useDataDividendCallback(() => service.current?.show(...requested.current), DATA_DIVIDEND_REASON.VIDEOS)
  const latestGate = useRef(gate)
  useLayoutEffect(() => void (latestGate.current = gate))

  const operations = useMemo(
    () =>
      ({
        ...PLACEMENT_CHECKS,
        showRewardedVideo(...video) {
          requested.current = video
          latestGate.current()
        },
        loadRewardedVideo: () => service.current?.load(),
        claimFallbackReward: async (placement) => service.current?.claimFallback(placement),
        getPlacementRewardAmount: (placement) => placementPoints(placement, videoPoints),
      }) satisfies Partial<Value>,
    [videoPoints],
  )

  useLayoutEffect(() => {
    const { userVideoCapValue } = NO_VIDEO_SERVICE
    publish({ ...state, ...operations, isBarred: false, totalWatchedToday, userVideoCapValue })
    return () => publish(undefined)
  }, [publish, state, operations, totalWatchedToday])

  return null
}
