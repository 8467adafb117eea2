import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { runWhileActive } from '../../hooks/appStateEffects'
import { withGrowingGaps } from '../../hooks/growingGaps'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { hasDueReports, sendOwed } from '../../store/owed/sendOwed'
import { SECOND } from '../../utils/time'
import { AT_THE_LATEST } from './useTaskListGhostState'

/** Sends what is owed until the server has answered. Each visit and each return begins with a short gap again. */
export function useOwedReports() {
  const dispatch = useAppDispatch()
  const isOwing = useAppSelector(hasDueReports)
  const isFocused = useIsFocused()
  // A payment is followed by a read of the user, for which the skeleton would wait.
  const [hasStarted, setStarted] = useState(false)

  useEffect(() => {
    const timer = setTimeout(setStarted, AT_THE_LATEST, true)
    return () => clearTimeout(timer)
  }, [])
  useEffect(() => {
    if (!isOwing || !hasStarted) return
    // A call that hangs does not hold up the next round.
    return runWhileActive(() => withGrowingGaps(SECOND, () => void dispatch(sendOwed())))
  }, [dispatch, isOwing, hasStarted, isFocused])
}
