import { useContext, useEffect, useState } from 'react'
import { useAfter } from '../../hooks/useAfter'
import { useAppSelector } from '../../store/hooks'
import type { RootState } from '../../store/rootReducer'
import { SECOND } from '../../utils/time'
import { NO_VIDEO_SERVICE, RewardedVideoContext } from '../RewardedVideo/shared/RewardedVideoContext'

const SETTLES_IN = 200
export const AT_THE_LATEST = 4 * SECOND
/** A section learns only from its first layout that it is empty. Without the skeleton, that would be a jump. */
export const SECTIONS_MEASURE_IN = 50

const isFetching = ({ auth, task, offers, spotlight, video, cashout }: RootState) =>
  auth.currentUser.id === null ||
  auth.isFetchingUser ||
  task.isFetchingTasks ||
  offers.isFetchingOffers ||
  spotlight.isFetchingSpotlightFeatures ||
  video.isFetchingDailyStreak ||
  cashout.isFetchingCashoutInfo

/**
 * The skeleton stays until the first requests have settled or timed out and the sections are laid out. It never comes
 * back.
 */
export function useTaskListGhostState(hasSections: boolean) {
  const isLaidOut = useAfter(SECTIONS_MEASURE_IN, hasSections)
  const [showGhostState, setShowGhostState] = useState(true)
  const videos = useContext(RewardedVideoContext)
  // Without a video service, the state would be "loading" forever.
  const awaitsVideos = videos !== NO_VIDEO_SERVICE && videos.isLoading
  const isLoading = useAppSelector((state) => showGhostState && (awaitsVideos || isFetching(state)))
  const isSettled = !isLoading && videos.isAvailabilityDetermined

  useEffect(() => {
    if (!showGhostState) return
    const timer = setTimeout(setShowGhostState, isLoading ? AT_THE_LATEST : SETTLES_IN, false)
    return () => clearTimeout(timer)
  }, [showGhostState, isLoading, isSettled])

  return { showGhostState: showGhostState || !isLaidOut }
}
