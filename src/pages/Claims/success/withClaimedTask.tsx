import { useNavigation } from '@react-navigation/native'
import { useEffect, type ComponentType } from 'react'
import type { TaskRecord } from '../../../api/records/task'
import { useParams } from '../../../hooks/navigation'

/** Passes the task to a success page. Without a task, it returns to Home. */
export function withClaimedTask(Success: ComponentType<{ task: TaskRecord }>) {
  return function ClaimSuccess() {
    const navigation = useNavigation()
    const { task }: { task?: TaskRecord } = useParams<'ClaimFeedGameSuccess'>()
    const hasTask = typeof task?.amount === 'number'

    useEffect(() => {
      if (!hasTask) navigation.navigate('Home')
    }, [hasTask, navigation])

    return hasTask && <Success task={task} />
  }
}
