import { StyleSheet, View } from 'react-native'
import type { CashoutReviewRecord } from '../../../api/records/cashout'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import { taskItemStyles } from '../../../theme/taskItemStyles'
import { theme } from '../../../theme/theme'
import { groupedPoints } from '../../../utils/points'

/** A cash-out that is held for review. */
export function ReviewRow({ review }: { review: CashoutReviewRecord }) {
  const points = `${groupedPoints(review.amount)} pts`
  return (
    <Group aria-label={points} style={[taskItemStyles.row, styles.card]}>
      <View>
        <CustomText style={[taskItemStyles.taskDescription, styles.points]}>{points}</CustomText>
        <CustomText style={[taskItemStyles.taskDetails, styles.details]}>{review.createdAt}</CustomText>
      </View>
      <CustomText style={styles.processing}>Processing</CustomText>
    </Group>
  )
}

const styles = StyleSheet.create({
  card: { paddingLeft: 20, borderRadius: theme.BUTTON_BORDER_RADIUS, backgroundColor: theme.colors.BG_ELEVATED },
  points: { color: theme.colors.TEXT_PRIMARY },
  details: { color: theme.colors.TEXT_SECONDARY },
  processing: {
    ...theme.textStyles.BODY_MD_STRONG,
    width: taskItemStyles.claimBtn.width,
    textAlign: 'center',
    color: theme.ZUVI_PURPLE,
  },
})
