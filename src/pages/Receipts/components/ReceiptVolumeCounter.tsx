import { StyleSheet, View } from 'react-native'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { checkedScans } from '../challengeRules'
import { useWeeklyGoal } from '../useWeeklyGoal'

/** One circle for each scan of the weekly goal. `successState` is for the page after a scan. */
export function ReceiptVolumeCounter({ successState }: { successState?: boolean }) {
  const { cohort, volume, volumeGoal } = useWeeklyGoal()
  const checked = checkedScans(cohort, volume, successState)
  return (
    <View accessible role="img" aria-label={`${checked} of ${volumeGoal} receipts scanned`} style={styles.row}>
      {Array.from({ length: volumeGoal }, (_, index) => (
        <View key={index} style={[styles.circle, index < checked && styles.checked]}>
          {index < checked ? (
            <Icon name="checkmark" size={18} color={theme.colors.ICON_INVERSE} />
          ) : (
            <CustomText style={styles.number}>{index + 1}</CustomText>
          )}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  circle: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.colors.BG_SUBTLE_ALT,
  },
  checked: { backgroundColor: theme.ZUVI_PURPLE },
  number: { ...theme.textStyles.BODY_SM_STRONG, color: theme.colors.TEXT_SECONDARY },
})
