import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { DataLinkTask } from '../../../api/records/checklist'
import { CardButton } from '../../../components/cards/CardButton'
import { Group } from '../../../components/layout/Group'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { semanticRadius } from '../../../theme/semanticRadius'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { DataLinkTaskTitle } from '../checklistTasks'

export function OpenTask({
  type,
  subtitle,
  onStart,
}: {
  type: DataLinkTask
  subtitle: ReactNode
  onStart: () => void
}) {
  return (
    <Group aria-label={DataLinkTaskTitle[type]} style={styles.row}>
      <View style={styles.words}>
        <CustomText style={styles.title}>{DataLinkTaskTitle[type]}</CustomText>
        <CustomText style={styles.subtitle}>{subtitle}</CustomText>
      </View>
      <CardButton title="Start" hitSlop={6} onPress={onStart} style={styles.button} />
    </Group>
  )
}

export function DoneTask({ type }: { type: DataLinkTask }) {
  return (
    <Group aria-label={DataLinkTaskTitle[type]} style={styles.row}>
      <CustomText style={[styles.words, styles.title, styles.done]}>{DataLinkTaskTitle[type]}</CustomText>
      <Picture name="check" size={26} label="Done" />
    </Group>
  )
}

/** A placeholder for a task that is not revealed yet. */
export function HiddenTask() {
  return (
    <View aria-hidden style={styles.row}>
      <View style={[styles.words, styles.bars]}>
        <View style={[styles.bar, { width: '62%' }]} />
        <View style={[styles.bar, { width: '36%' }]} />
      </View>
      <View style={[styles.button, styles.hiddenButton]} />
    </View>
  )
}

const { SPACER_2, SPACER_3 } = semanticSpacing

const styles = StyleSheet.create({
  row: {
    height: 58,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACER_2,
    paddingHorizontal: SPACER_3,
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    backgroundColor: theme.colors.BG_SURFACE,
  },
  words: { flex: 1 },
  title: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_BLACK },
  subtitle: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  done: { color: theme.ZUVI_PURPLE },
  button: { width: 72, height: 34, borderRadius: semanticRadius.RADIUS_MEDIUM },
  bars: { gap: SPACER_2 },
  bar: { height: 9, borderRadius: semanticRadius.RADIUS_FULL, backgroundColor: theme.colors.PURPLE_200 },
  hiddenButton: { backgroundColor: theme.colors.PURPLE_200 },
})
