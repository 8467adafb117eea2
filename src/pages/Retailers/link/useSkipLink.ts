import type { TaskRecord } from '../../../api/records/task'
import { useStack } from '../../../hooks/navigation'
import { useAppDispatch } from '../../../store/hooks'
import { claimTask } from '../../../store/task/taskOperations'

/** Claims the task that a link was started for, without the link, and offers the link once more. */
export function useSkipLink(retailer: string) {
  const dispatch = useAppDispatch()
  const stack = useStack()
  return (task: TaskRecord) => {
    void dispatch(claimTask(task))
    stack.navigate('ClaimFeedLinkSuccess', { retailer, task })
  }
}
