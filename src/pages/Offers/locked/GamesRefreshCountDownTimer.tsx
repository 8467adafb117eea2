import { Fragment } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { useTimeLeft } from '../../../hooks/useTimeLeft'
import { theme } from '../../../theme/theme'

const UNITS = [
  ['days', 'Day'],
  ['hours', 'Hour'],
  ['minutes', 'Minute'],
  ['seconds', 'Second'],
] as const

/** The time until the server renews the limited choice of games. */
export function GamesRefreshCountDownTimer({ endDate }: { endDate: string }) {
  const left = useTimeLeft(endDate)
  return (
    <View role="timer" style={styles.card}>
      <CustomText style={styles.title}>{left ? 'New games in' : 'Refresh to unlock new games!'}</CustomText>
      {left && (
        <View style={styles.boxes}>
          {UNITS.map(([unit, label], index) => (
            <Fragment key={unit}>
              {index > 0 && <CustomText style={styles.figure}>:</CustomText>}
              <View style={styles.box}>
                <CustomText style={styles.figure}>{left[unit]}</CustomText>
                <CustomText style={styles.label}>{left[unit] === 1 ? label : `${label}s`}</CustomText>
              </View>
            </Fragment>
          ))}
        </View>
      )}
    </View>
  )
}

const { colors, textStyles } = theme

const styles = StyleSheet.create({
  card: { gap: 8, padding: 16, borderRadius: theme.CONTAINER_BORDER_RADIUS, backgroundColor: 'white' },
  title: { ...textStyles.BODY_MD_STRONG, color: colors.TEXT_PRIMARY, textAlign: 'center' },
  boxes: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  box: { flex: 1, alignItems: 'center', paddingVertical: 6, borderRadius: 12, backgroundColor: colors.PURPLE_100 },
  figure: { ...textStyles.HEADING_SM, color: colors.TEXT_BRAND },
  label: { ...textStyles.BODY_XS, color: colors.TEXT_SECONDARY },
})
