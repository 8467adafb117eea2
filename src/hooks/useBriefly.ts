import { SECOND } from '../utils/time'
import { useHasWaited } from './useHasWaited'

/**
 * True while `isAwaited`, for 2 seconds at most. For what stands below a list that is being read and would push it down:
 * on most lines nothing moves, and on a silent one the rest still shows.
 */
export function useBriefly(isAwaited: boolean) {
  const hasWaited = useHasWaited(2 * SECOND, isAwaited)
  return isAwaited && !hasWaited
}
