import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { Emoji } from '../../../components/icons/Emoji'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { streakBoard, streakEmoji } from '../challengeRules'

type Props = { streakNumber: number; activeThisWeek: boolean }

/** A year of weeks: an emoji for each one of the streak, with the current week highlighted. */
export const ReceiptWeekStreakCounter = memo(function ReceiptWeekStreakCounter({
  streakNumber,
  activeThisWeek,
}: Props) {
  const thisWeek = activeThisWeek ? streakNumber : streakNumber + 1
  return (
    <View accessible role="img" aria-label={`Week ${thisWeek} of your streak`} style={styles.board}>
      {streakBoard(streakNumber).map((weeks) => (
        <View key={weeks[0]} style={styles.row}>
          {weeks.map((week) => (
            <View key={week} style={styles.cell}>
              {week <= streakNumber ? (
                <Emoji name={streakEmoji(week)} size={14} />
              ) : (
                <View style={[styles.circle, week === thisWeek && styles.currentCircle]} />
              )}
              <CustomText style={[styles.number, week === thisWeek && styles.currentNumber]}>{week}</CustomText>
            </View>
          ))}
        </View>
      ))}
    </View>
  )
})

const styles = StyleSheet.create({
  board: { gap: 8 },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  cell: { width: 21, alignItems: 'center', gap: 2 },
  circle: {
    width: 18,
    height: 18,
    borderRadius: 9,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: theme.colors.GRAY_300,
  },
  currentCircle: { borderColor: theme.ZUVI_PURPLE },
  number: { ...theme.textStyles.BODY_XS, color: theme.colors.TEXT_SECONDARY },
  currentNumber: { ...theme.textStyles.BODY_XS_STRONG, color: theme.ZUVI_PURPLE },
})
