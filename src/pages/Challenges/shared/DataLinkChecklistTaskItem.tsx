import { ActiveLevel } from '../components/ActiveLevel'
import { CompletedLevel } from '../components/CompletedLevel'
import { LockedLevel } from '../components/LockedLevel'
import { useDataLinkChecklist } from './useDataLinkChecklist'

/** The checklist's card: locked, under way, or with a bonus to claim. */
export function DataLinkChecklistTaskItem() {
  const showDataLinkChecklistExperience = useDataLinkChecklist('showDataLinkChecklistExperience')
  const level = useDataLinkChecklist('activeCheckList')
  const levelPoints = useDataLinkChecklist('levelPoints')
  if (!showDataLinkChecklistExperience) return null
  if (!level) return <LockedLevel />
  if (level.Task) return <CompletedLevel level={level} bonus={level.Task.amount} />
  return <ActiveLevel level={level} bonus={levelPoints[level.level] ?? 0} />
}
