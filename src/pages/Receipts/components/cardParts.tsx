import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View, type ColorValue } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import { pointsColumn, TASK_CARD_HEIGHT, taskItemStyles } from '../../../theme/taskItemStyles'
import { theme } from '../../../theme/theme'
import { os } from '../../../utils/platform'

// The challenge and retailer cards are built from these, so that they line up with the task cards around them.

type HeadingProps = { figure?: ReactNode; title: string; titleLines?: number; children: ReactNode }

/** A figure, if any, beside a title and what stands under it. */
export function CardHeading({ figure, title, titleLines = 1, children }: HeadingProps) {
  return (
    <View style={styles.heading}>
      <View style={figure ? pointsColumn : styles.inset}>{figure}</View>
      <View style={styles.texts}>
        <CustomText numberOfLines={titleLines} style={styles.title}>
          {title}
        </CustomText>
        {children}
      </View>
    </View>
  )
}

export function CardDetail({ children, color }: { children: ReactNode; color?: ColorValue }) {
  return (
    <CustomText numberOfLines={2} style={[styles.detail, !!color && { color }]}>
      {children}
    </CustomText>
  )
}

export function CardAction({ title, isDanger, onPress }: { title: string; isDanger?: boolean; onPress: () => void }) {
  const isNarrow = useWindowDimensions().width < 375
  return (
    <Touchable
      hitSlop={4}
      onPress={() => onPress()}
      style={[taskItemStyles.claimBtn, styles.button, isNarrow && styles.narrow, isDanger && styles.danger]}
    >
      <CustomText numberOfLines={1} style={taskItemStyles.taskBtnText}>
        {title}
      </CustomText>
    </Touchable>
  )
}

/** `top` is the row of a heading and its button. */
export function Card({ name, top, children }: { name: string; top: ReactNode; children?: ReactNode }) {
  return (
    <Group aria-label={name} style={styles.card}>
      <View style={styles.top}>{top}</View>
      {!!children && <View style={styles.below}>{children}</View>}
    </Group>
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: theme.CONTAINER_BORDER_RADIUS, backgroundColor: theme.colors.BG_ELEVATED },
  top: { height: TASK_CARD_HEIGHT, flexDirection: 'row', alignItems: 'center', paddingRight: 20 },
  below: { paddingHorizontal: 20, paddingBottom: 20 },
  heading: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  inset: { width: 20 },
  texts: { flex: 1, gap: 3 },
  title: { fontFamily: theme.FONT_FAMILY_MEDIUM, fontSize: os === 'android' ? 15 : 16, color: theme.ZUVI_BLACK },
  detail: { fontFamily: theme.FONT_FAMILY, fontSize: 12, color: theme.colors.TEXT_SECONDARY },
  button: { height: 42, marginLeft: 6 },
  narrow: { width: 'auto', minWidth: 76, paddingHorizontal: 10 },
  danger: { backgroundColor: theme.colors.BG_DANGER },
})
