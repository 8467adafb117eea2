import { StyleSheet, View } from 'react-native'
import { PressableRow } from '../../../components/cards/PressableRow'
import { CustomText } from '../../../components/text/CustomText'
import { haptic } from '../../../native/Haptics'
import { semanticRadius } from '../../../theme/semanticRadius'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import type { Activity } from '../activityRules'

type Props = Activity & {
  /** Makes the whole row a button that opens an explanation. */
  onExplain?: () => void
}

const TONES = { earned: theme.ZUVI_PURPLE, paidOut: '#1B7F41', pending: theme.colors.TEXT_SECONDARY }

/** Points that were earned, are pending or were paid out, on a white card. */
export function ActivityRow({ title, subtitle, badge, points, onExplain }: Props) {
  function explain() {
    haptic('medium')
    onExplain?.()
  }

  return (
    <PressableRow title={title} activeOpacity={0.7} onPress={onExplain && explain} style={styles.card}>
      <View style={styles.words}>
        <CustomText numberOfLines={1} style={styles.title}>
          {title}
        </CustomText>
        <View style={styles.details}>
          <CustomText style={styles.subtitle}>{subtitle}</CustomText>
          {badge && <CustomText style={[styles.badge, badge === 'PENDING' && styles.pending]}>{badge}</CustomText>}
        </View>
      </View>
      {points && <CustomText style={[styles.points, { color: TONES[points.tone] }]}>{points.text}</CustomText>}
    </PressableRow>
  )
}

const { SPACER_1, SPACER_2, SPACER_4, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACER_2,
    paddingVertical: SPACER_4,
    paddingHorizontal: SPACER_5,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  words: { flex: 1, gap: 2 },
  title: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
  details: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: SPACER_2, rowGap: SPACER_1 },
  subtitle: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  badge: {
    ...theme.textStyles.BODY_XS_STRONG,
    paddingVertical: 2,
    paddingHorizontal: 6,
    borderRadius: semanticRadius.RADIUS_SMALL,
    overflow: 'hidden',
    color: theme.colors.TEXT_INVERSE,
    backgroundColor: '#6766D2',
  },
  pending: { color: theme.ZUVI_PURPLE, backgroundColor: '#EEEEFB' },
  points: theme.textStyles.BODY_MD_STRONG,
})
