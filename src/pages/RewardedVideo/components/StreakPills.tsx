import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Gradient } from '../../../components/gradients/Gradient'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { useAppSelector } from '../../../store/hooks'
import { theme } from '../../../theme/theme'
import { pillRows, type Pill } from '../streakRules'

type Props = {
  /** The points of one video. */
  reward: number
  totalWatchedToday: number
  /** Shows every forecast day, not only the first five. */
  extended?: boolean
  onPress?: () => void
}

const GREY_BAND = ['#A5A5A5', '#E5E5E5'] as const
const PILL_HEIGHT = 38
const PILL_INSET = 3

export function StreakPills({ reward, totalWatchedToday, extended = false, onPress }: Props) {
  const daily = useAppSelector(({ video }) => video.streak.daily)
  const isRunning = daily.day > 1
  const rows = pillRows(daily, reward, totalWatchedToday).slice(0, extended ? undefined : 1)
  if (rows.length === 0) return null

  const pills = (
    <View style={styles.rows}>
      {isRunning && (
        <View style={styles.bandPlace}>
          <Gradient
            colors={daily.activeToday ? theme.LIGHT_GRADIENT_COLOR : GREY_BAND}
            start={{ x: 0, y: 0.5 }}
            end={{ x: 1, y: 0.5 }}
            style={styles.band}
          />
        </View>
      )}
      {rows.map((row) => (
        <View key={row[0].day} style={styles.row}>
          {row.map((pill) => (
            <DayPill key={pill.day} {...pill} isLit={isRunning && daily.activeToday && pill.day <= daily.day} />
          ))}
        </View>
      ))}
    </View>
  )
  if (!onPress) return pills
  return (
    <Touchable aria-label="View your streak" activeOpacity={0.7} onPress={() => onPress()}>
      {pills}
    </Touchable>
  )
}

function DayPill({ day, content, look, isLit }: Pill & { isLit: boolean }) {
  return (
    <View style={styles.day}>
      <View style={[styles.pill, LOOKS[look]]}>
        {content === 'fire' && <CustomText style={styles.fire}>🔥</CustomText>}
        {content === 'check' && (
          <Icon name="checkmark" size={20} color={look === 'full' ? 'white' : theme.ZUVI_PURPLE} />
        )}
        {typeof content === 'number' && (
          <>
            <CustomText style={styles.points}>{content}</CustomText>
            <CustomText style={styles.unit}>PTS</CustomText>
          </>
        )}
      </View>
      <CustomText style={[styles.label, isLit && styles.litLabel]}>Day {day}</CustomText>
    </View>
  )
}

const LOOKS = StyleSheet.create({
  past: {},
  coming: { backgroundColor: theme.LIGHT_GREY },
  unwatched: { backgroundColor: 'white', borderWidth: 2, borderColor: GREY_BAND[0] },
  once: { backgroundColor: 'white', borderWidth: 2, borderColor: theme.ZUVI_PURPLE },
  twice: { backgroundColor: '#F7F5FD', borderWidth: 2, borderColor: theme.ZUVI_PURPLE },
  full: { backgroundColor: theme.ZUVI_PURPLE },
})

const styles = StyleSheet.create({
  rows: { gap: 14, marginHorizontal: -PILL_INSET },
  row: { flexDirection: 'row' },
  bandPlace: { position: 'absolute', top: 0, left: 0, width: '40%', paddingHorizontal: PILL_INSET },
  band: { height: PILL_HEIGHT, borderRadius: PILL_HEIGHT / 2 },
  day: { width: '20%', paddingHorizontal: PILL_INSET, gap: 4 },
  pill: { height: PILL_HEIGHT, borderRadius: PILL_HEIGHT / 2, alignItems: 'center', justifyContent: 'center' },
  fire: { fontSize: 18 },
  points: { fontFamily: theme.FONT_FAMILY_MEDIUM, fontSize: 14, lineHeight: 16, color: theme.ZUVI_BLACK },
  unit: { fontFamily: theme.FONT_FAMILY_MEDIUM, fontSize: 8, lineHeight: 10, color: theme.ZUVI_BLACK },
  label: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
  litLabel: { color: theme.ZUVI_PURPLE },
})
