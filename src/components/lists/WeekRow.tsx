import { StyleSheet, View } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import type { CalendarWeekRow } from '../../utils/calendarWeeks'
import { Group } from '../layout/Group'
import { CustomText } from '../text/CustomText'

const BADGES = {
  retailer: { paid: 'Synced', unpaid: 'Not Synced' },
  health: { paid: 'New data synced', unpaid: 'No data synced' },
  inbox: undefined,
}

export type WeekRowProps = {
  week: CalendarWeekRow
  /** Chooses the texts. An inbox's row has only the date and the points. */
  source: keyof typeof BADGES
  /** What a rewarded week pays; undefined until that is known. */
  points: number | undefined
}

/** One week of a linked source's history, with the gap below it. */
export function WeekRow({ week: { displayedDate, hasPoints }, source, points }: WeekRowProps) {
  const badge = BADGES[source]
  const title = badge ? `Week of ${displayedDate}` : displayedDate
  return (
    <Group aria-label={title} style={styles.row}>
      <View style={styles.left}>
        <CustomText style={styles.title}>{title}</CustomText>
        {badge && (
          <View style={[styles.badge, hasPoints && styles.paidBadge]}>
            <CustomText style={styles.badgeText}>{hasPoints ? badge.paid : badge.unpaid}</CustomText>
          </View>
        )}
      </View>
      {hasPoints && points !== undefined && <CustomText style={styles.points}>+{points} pts</CustomText>}
    </Group>
  )
}

const { SPACER_1, SPACER_2, SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: SPACER_3,
    paddingHorizontal: SPACER_4,
    borderRadius: 14,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  left: { flex: 1, alignItems: 'flex-start', gap: SPACER_1 },
  title: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_PRIMARY },
  badge: { paddingHorizontal: SPACER_2, paddingVertical: 2, borderRadius: 9, backgroundColor: theme.colors.GRAY_500 },
  paidBadge: { backgroundColor: '#4EA587' },
  badgeText: { ...theme.textStyles.BODY_XS_STRONG, color: theme.colors.TEXT_INVERSE },
  points: { ...theme.textStyles.BODY_LG_STRONG, color: theme.ZUVI_PURPLE },
})
