import { StyleSheet, View } from 'react-native'
import { taskItemStyles } from '../../theme/taskItemStyles'
import { theme } from '../../theme/theme'
import { Shimmer } from '../feedback/Shimmer'

/** Holds the place of a `TaskItem` that is loading. */
export function TaskItemSkeleton() {
  return (
    <View testID="task-skeleton" style={[taskItemStyles.row, styles.card]}>
      <View style={styles.lines}>
        <Shimmer width="70%" height={14} />
        <Shimmer width="35%" height={14} />
      </View>
      <Shimmer width={98} height={40} radius={theme.SMALL_BUTTON_RADIUS} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { paddingLeft: 20, borderRadius: theme.BUTTON_BORDER_RADIUS, backgroundColor: 'white' },
  lines: { flex: 1, gap: 10 },
})
