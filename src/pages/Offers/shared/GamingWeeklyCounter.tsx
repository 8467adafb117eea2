import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import {
  getPointsForGamingWeeklyStreak,
  type GamingWeeklyStreakConfig,
} from '../../../hooks/experiments/useGamingWeeklyStreakExperiment'
import { theme } from '../../../theme/theme'
import { counterWeeks } from '../streakRules'

type Props = { streak: number; cohortValue: GamingWeeklyStreakConfig; activeThisWeek: boolean }

/** Five weeks around the streak, with the bonus of each. Where the server names no bonus, none is shown. */
export function GamingWeeklyCounter({ streak, cohortValue, activeThisWeek }: Props) {
  return (
    <View style={styles.row}>
      <View style={styles.line} />
      {counterWeeks(streak).map((week) => {
        const isDone = week <= streak
        const isDue = week === streak + 1 && !activeThisWeek
        const bonus = week > 1 ? getPointsForGamingWeeklyStreak(week, cohortValue) : 0
        return (
          <View key={week} style={styles.week}>
            <View style={[styles.circle, isDone && styles.doneCircle, isDue && styles.dueCircle]}>
              <CustomText style={[styles.label, isDone && styles.doneLabel]}>W{week}</CustomText>
            </View>
            {bonus > 0 && <CustomText style={[styles.bonus, isDone && styles.doneBonus]}>+{bonus} pts</CustomText>}
          </View>
        )
      })}
    </View>
  )
}

const CIRCLE = 36
const { colors, textStyles } = theme

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row' },
  line: {
    position: 'absolute',
    top: CIRCLE / 2,
    left: '10%',
    right: '10%',
    height: 1,
    backgroundColor: colors.BORDER_DEFAULT,
  },
  week: { flex: 1, alignItems: 'center', gap: 6 },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: CIRCLE / 2,
    borderWidth: 1,
    borderColor: colors.BORDER_DEFAULT,
    backgroundColor: 'white',
  },
  doneCircle: { borderColor: colors.BORDER_BRAND, backgroundColor: theme.ZUVI_PURPLE },
  dueCircle: { borderColor: colors.BORDER_BRAND, borderStyle: 'dashed' },
  label: { ...textStyles.BODY_SM_STRONG, color: colors.TEXT_SECONDARY },
  doneLabel: { color: colors.TEXT_INVERSE },
  bonus: { ...textStyles.BODY_XS_STRONG, color: colors.TEXT_SECONDARY },
  doneBonus: { color: colors.TEXT_BRAND },
})
