import { ScrollView, StyleSheet, View } from 'react-native'
import type { TaskRecord } from '../../../api/records/task'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { haptic } from '../../../native/Haptics'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { theme } from '../../../theme/theme'
import { pause } from '../../../utils/time'
import { TaskRow } from '../components/TaskRow'
import { sendClaim } from '../sendClaim'
import { detailOfTask } from '../taskRowRules'
import { isDailyAppReward } from '../taskRules'
import { claimFeedStyles } from './claimFeedStyles'

/** The next row moves under the finger, so a double tap would claim that one too. */
const REST_MS = 200

/** Those of the tasks that are still to claim, as rows. No screen follows a claim. */
export function SimpleClaimFeed({ tasks, onClaimFailed }: { tasks: TaskRecord[]; onClaimFailed?: () => void }) {
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const currentTasks = useAppSelector((state) => state.task.currentTasks)
  const open = currentTasks.filter(({ id, isCompleted }) => !isCompleted && tasks.some((task) => task.id === id))

  function claim(task: TaskRecord) {
    haptic('medium')
    void dispatch(sendClaim(task, onClaimFailed))
    return pause(REST_MS)
  }

  if (open.length === 0) {
    return (
      <View style={[claimFeedStyles.emptyStateContainer, styles.list]}>
        <View style={[claimFeedStyles.xIconContainer, styles.check]}>
          <Icon name="checkmark-done-outline" size={20} color={theme.colors.ICON_INVERSE} />
        </View>
        <CustomText style={claimFeedStyles.headerTitle}>All points claimed!</CustomText>
      </View>
    )
  }
  return (
    <ScrollView style={styles.list} contentContainerStyle={styles.rows}>
      {open.map((task) => (
        <TaskRow
          key={task.id}
          points={task.amount}
          title={task.description}
          detail={isDailyAppReward(task) ? detailOfTask(task) : undefined}
          onClaim={press(() => claim(task))}
        />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  list: { marginTop: 15 },
  rows: { gap: 12, paddingVertical: 6 },
  check: { marginRight: 10, marginBottom: 0 },
})
