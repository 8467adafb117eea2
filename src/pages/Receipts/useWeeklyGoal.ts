import { useReceiptScanExperiment } from '../../hooks/experiments/useReceiptScanExperiment'
import { useAppSelector } from '../../store/hooks'
import { arePointsKnown } from '../../store/pointsSystem/pointsSystemRules'
import { weeklyGoalOf } from './challengeRules'

/** The weekly scan goal of the user's cohort, what it pays, and the scans of this week. */
export function useWeeklyGoal() {
  const { cohort } = useReceiptScanExperiment()
  const { bonus, ...goal } = weeklyGoalOf(cohort)
  const points = useAppSelector((state) =>
    arePointsKnown(state) ? state.pointsSystem.pointsSystemMap.scan_volume_bonus[bonus] : undefined,
  )
  const volume = useAppSelector(({ receipts }) => receipts.weekScanVolume)
  return { ...goal, cohort, points, volume }
}
