import { useState, type ReactNode } from 'react'
import { useLoad } from '../../hooks/useLoad'
import { useAppSelector } from '../../store/hooks'
import { getPointsSystemMap } from '../../store/pointsSystem/pointsSystemOperations'
import { TaskItemSkeleton } from '../cards/TaskItemSkeleton'

/**
 * For rows that say what the points table pays. A new phone waits for the table, so that no row says "0 pts/week".
 * Without an answer for 8 seconds, or after a failure, the rows show all the same: people need their accounts.
 */
export function AmountsView({ children }: { children: ReactNode }) {
  const areKnown = useAppSelector((state) => state.pointsSystem.pointsSystemMap.retailer_weekly > 0)
  const { status } = useLoad(getPointsSystemMap, { enabled: !areKnown })
  const [hasWaited, setHasWaited] = useState(areKnown)
  if (!hasWaited && (areKnown || status !== 'loading')) setHasWaited(true)
  return hasWaited ? children : <TaskItemSkeleton />
}
