import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { CardGradient } from '../../../components/cards/CardGradient'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import { useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { groupedPoints } from '../../../utils/points'

type Props = { unit: 'pts' | 'PTS'; style?: StyleProp<ViewStyle>; children?: ReactNode }

/** The balance and all that was ever earned, pending points included, on the brand gradient. */
export function BalanceBlock({ unit, style, children }: Props) {
  const balance = useAppSelector(({ auth }) => auth.currentUser.points)
  const allTime = useAppSelector(({ auth, task }) => auth.currentUser.allTimePoints + task.pendingPoints)
  return (
    <CardGradient colors={theme.GRADIENT_COLOR} style={[styles.block, style]}>
      <View style={styles.columns}>
        <Figure label="Current Balance" value={`${groupedPoints(balance)} ${unit}`} />
        <Figure label="All Time" value={`${groupedPoints(allTime)} ${unit}`} />
      </View>
      {children}
    </CardGradient>
  )
}

function Figure({ label, value }: { label: string; value: string }) {
  return (
    <Group aria-label={label} style={styles.figure}>
      <CustomText style={styles.label}>{label}</CustomText>
      <CustomText style={styles.value}>{value}</CustomText>
    </Group>
  )
}

const { SPACER_4, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  block: { padding: SPACER_5, gap: SPACER_5, borderRadius: theme.BUTTON_BORDER_RADIUS },
  columns: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACER_4 },
  figure: { flexGrow: 1 },
  label: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_INVERSE },
  value: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_INVERSE },
})
