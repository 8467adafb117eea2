import { StyleSheet, View } from 'react-native'
import type { WeeklyGamingStreak } from '../../../api/records/offers'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

export const WEEK_CIRCLE = 36

/** Solid once the week counts, dashed while it is the current one and still to be done. */
export function WeekCircle({ week, weekStreak, activeThisWeek }: WeeklyGamingStreak & { week: number }) {
  const isDone = week <= weekStreak
  const isDue = week === weekStreak + 1 && !activeThisWeek
  return (
    <View style={[styles.circle, isDone && styles.done, isDue && styles.due]}>
      <CustomText style={[styles.label, isDone && styles.doneLabel]}>W{week}</CustomText>
    </View>
  )
}

const { colors, textStyles } = theme

const styles = StyleSheet.create({
  circle: {
    width: WEEK_CIRCLE,
    height: WEEK_CIRCLE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: WEEK_CIRCLE / 2,
    borderWidth: 1,
    borderColor: colors.BORDER_DEFAULT,
    backgroundColor: 'white',
  },
  done: { borderColor: colors.BORDER_BRAND, backgroundColor: theme.ZUVI_PURPLE },
  due: { borderColor: colors.BORDER_BRAND, borderStyle: 'dashed' },
  label: { ...textStyles.BODY_SM_STRONG, color: colors.TEXT_SECONDARY },
  doneLabel: { color: colors.TEXT_INVERSE },
})
