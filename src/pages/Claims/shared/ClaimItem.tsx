import { useEffect } from 'react'
import type { TaskRecord } from '../../../api/records/task'
import { useOnePress } from '../../../hooks/useOnePress'
import { haptic } from '../../../native/Haptics'
import { useAppSelector } from '../../../store/hooks'
import { TaskRow, type CallToAction } from '../components/TaskRow'
import { detailOfTask, titleOfTask } from '../taskRowRules'
import { useClaimHandler } from '../useClaimHandler'

type Props = {
  task: TaskRecord
  /** One more line under the detail line. */
  taskDetail?: string
  callToAction?: CallToAction
  onClaimAdditional?: () => void
}

/** One task as a row. It claims as the deck does, special screens included, and is gone once it is claimed. */
export function ClaimItem({ task, taskDetail, callToAction, onClaimAdditional }: Props) {
  const press = useOnePress()
  const { handleClaimed } = useClaimHandler()
  const isClaimed = useAppSelector((state) => task.isCompleted || state.task.claimedIds.includes(task.id))

  useEffect(() => {
    if (isClaimed) haptic('medium')
  }, [isClaimed])

  if (isClaimed) return null
  return (
    <TaskRow
      points={task.amount}
      title={titleOfTask(task)}
      detail={detailOfTask(task)}
      moreDetail={taskDetail}
      callToAction={callToAction}
      onClaim={press(() => {
        handleClaimed(task)
        onClaimAdditional?.()
      })}
    />
  )
}
