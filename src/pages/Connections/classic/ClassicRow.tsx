import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { PressableRow } from '../../../components/cards/PressableRow'
import { ERROR_ORANGE } from '../../../components/cards/TaskItem'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

export const CLASSIC_ICON_SIZE = 45

export const grounds = StyleSheet.create({
  LINKED: { backgroundColor: '#EAEAF5' },
  ERROR: { backgroundColor: '#F6E8E4' },
  UNLINKED: { backgroundColor: theme.colors.BG_ELEVATED },
  outlined: { borderColor: ERROR_ORANGE },
})

export const GREY_ARROW = <Icon name="chevron-forward" size={22} color={theme.colors.ICON_SECONDARY} />
export const ORANGE_ARROW = <Icon name="chevron-forward" size={22} color={ERROR_ORANGE} />

type Props = {
  icon: ReactNode
  title: string
  titleStyle?: TextStyle
  /** Under the title: a `Detail`, or a control. */
  children?: ReactNode
  right?: ReactNode
  style: StyleProp<ViewStyle>
  /** Makes the whole row a button. */
  onPress?: () => void
}

/** One source in the classic layout. */
export function ClassicRow({ icon, title, titleStyle, children, right, style, onPress }: Props) {
  return (
    <PressableRow title={title} onPress={onPress} style={[styles.row, style]}>
      {icon}
      <View style={styles.words}>
        <CustomText numberOfLines={1} style={[styles.title, titleStyle]}>
          {title}
        </CustomText>
        {children}
      </View>
      {right}
    </PressableRow>
  )
}

const tones = StyleSheet.create({
  dimmed: { color: theme.NEAR_BLACK_60 },
  offer: { color: theme.ZUVI_PURPLE, fontFamily: theme.FONT_FAMILY_MEDIUM },
  error: { color: theme.colors.TEXT_DANGER },
  warning: { color: ERROR_ORANGE },
})

/** The second line of a row. */
export function Detail({ tone, text }: { tone: keyof typeof tones; text: ReactNode }) {
  return (
    <CustomText numberOfLines={1} style={[theme.textStyles.BODY_SM, tones[tone]]}>
      {text}
    </CustomText>
  )
}

const styles = StyleSheet.create({
  row: {
    height: 82,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: theme.BUTTON_BORDER_RADIUS,
  },
  words: { flex: 1, gap: 2 },
  title: { ...theme.textStyles.BODY_LG_STRONG, color: theme.ZUVI_BLACK },
})
