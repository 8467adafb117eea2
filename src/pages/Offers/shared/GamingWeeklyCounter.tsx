import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import {
  shownWeekBonus,
  type GamingWeeklyStreakConfig,
} from '../../../hooks/experiments/useGamingWeeklyStreakExperiment'
import { theme } from '../../../theme/theme'
import { counterWeeks } from '../streak/streakRules'
import { WEEK_CIRCLE, WeekCircle } from '../streak/WeekCircle'

type Props = { streak: number; cohortValue: GamingWeeklyStreakConfig; activeThisWeek: boolean }

/** Five weeks around the streak, with the bonus of each. */
export function GamingWeeklyCounter({ streak, cohortValue, activeThisWeek }: Props) {
  return (
    <View style={styles.row}>
      <View style={styles.line} />
      {counterWeeks(streak).map((week) => {
        const bonus = shownWeekBonus(week, cohortValue)
        return (
          <View key={week} style={styles.week}>
            <WeekCircle week={week} weekStreak={streak} activeThisWeek={activeThisWeek} />
            {bonus !== undefined && (
              <CustomText style={[styles.bonus, week <= streak && styles.doneBonus]}>+{bonus} pts</CustomText>
            )}
          </View>
        )
      })}
    </View>
  )
}

const { colors, textStyles } = theme

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row' },
  line: {
    position: 'absolute',
    top: WEEK_CIRCLE / 2,
    left: '10%',
    right: '10%',
    height: 1,
    backgroundColor: colors.BORDER_DEFAULT,
  },
  week: { flex: 1, alignItems: 'center', gap: 6 },
  bonus: { ...textStyles.BODY_XS_STRONG, color: colors.TEXT_SECONDARY },
  doneBonus: { color: colors.TEXT_BRAND },
})
