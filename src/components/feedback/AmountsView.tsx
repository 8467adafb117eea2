import { useState, type ReactNode } from 'react'
import { useLoad } from '../../hooks/useLoad'
import { useAppSelector } from '../../store/hooks'
import { getPointsSystemMap } from '../../store/pointsSystem/pointsSystemOperations'
import { TaskItemSkeleton } from '../cards/TaskItemSkeleton'

/** For rows that say what the points table pays. A new phone waits for the table, so that no row says "0 pts/week". */
export function AmountsView({ children }: { children: ReactNode }) {
  const areStored = useAppSelector((state) => state.pointsSystem.pointsSystemMap.retailer_weekly > 0)
  return areStored ? children : <FirstRead>{children}</FirstRead>
}

/** Without an answer for 8 seconds, or after a failure, the rows show all the same: people need their accounts. */
function FirstRead({ children }: { children: ReactNode }) {
  const { status } = useLoad(getPointsSystemMap)
  const [hasEnded, setHasEnded] = useState(false)
  if (status !== 'loading' && !hasEnded) setHasEnded(true)
  return hasEnded ? children : <TaskItemSkeleton />
}
