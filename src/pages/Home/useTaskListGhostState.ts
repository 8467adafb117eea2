import { useContext, useEffect, useState, useSyncExternalStore } from 'react'
import { useAppSelector } from '../../store/hooks'
import type { RootState } from '../../store/rootReducer'
import { SECOND } from '../../utils/time'
import { RewardedVideoContext } from '../RewardedVideo/shared/RewardedVideoContext'

const SETTLES_IN = 200
export const AT_THE_LATEST = 4 * SECOND
/** A section learns only from its first layout that it is empty. Without the skeleton, that would be a jump. */
export const SECTIONS_MEASURE_IN = 50

export const isFetching = ({ auth, task, offers, spotlight, video, cashout }: RootState) =>
  auth.currentUser.id === null ||
  auth.isFetchingUser ||
  task.isFetchingTasks ||
  offers.isFetchingOffers ||
  spotlight.isFetchingSpotlightFeatures ||
  video.isFetchingDailyStreak ||
  cashout.isFetchingCashoutInfo

function createFlag() {
  let isSet = false
  let listener: (() => void) | undefined
  return {
    get: () => isSet,
    set() {
      isSet = true
      listener?.()
    },
    subscribe(onSet: () => void) {
      listener = onSet
      return () => (listener = undefined)
    },
  }
}

/** State that a timer sets would wait until the lower sections have rendered. An external store interrupts them. */
function useUrgentFlag() {
  const [{ get, set, subscribe }] = useState(createFlag)
  return [useSyncExternalStore(subscribe, get), set] as const
}

/**
 * The skeleton stays until the first requests have settled or timed out and the sections are laid out. It never comes
 * back.
 */
export function useTaskListGhostState(hasSections: boolean) {
  const [isLaidOut, markLaidOut] = useUrgentFlag()
  const [isHidden, hide] = useUrgentFlag()
  const showGhostState = !isHidden
  const videos = useContext(RewardedVideoContext)
  const awaitsVideos = !videos.isBarred && videos.isLoading
  const isLoading = useAppSelector((state) => showGhostState && (awaitsVideos || isFetching(state)))
  const isSettled = !isLoading && videos.isAvailabilityDetermined

  useEffect(() => {
    if (!showGhostState) return
    const timer = setTimeout(hide, isLoading ? AT_THE_LATEST : SETTLES_IN)
    return () => clearTimeout(timer)
  }, [showGhostState, isLoading, isSettled, hide])

  useEffect(() => {
    if (!hasSections) return
    const timer = setTimeout(markLaidOut, SECTIONS_MEASURE_IN)
    return () => clearTimeout(timer)
  }, [hasSections, markLaidOut])

  return { showGhostState: showGhostState || !isLaidOut }
}
