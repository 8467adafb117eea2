import { isValidElement, type ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { pointsColumn, TASK_CARD_HEIGHT, taskItemStyles } from '../../theme/taskItemStyles'
import { theme } from '../../theme/theme'
import { os } from '../../utils/platform'
import { Touchable } from '../buttons/Touchable'
import type { GradientShape } from '../gradients/gradientLine'
import { Group } from '../layout/Group'
import { CustomText } from '../text/CustomText'
import { CardGradient } from './CardGradient'

export type TaskTheme = 'Light' | 'Error' | 'Gradient' | 'Light-Gradient' | 'Lighter-Gradient'

type Props = {
  themeType?: TaskTheme
  /** A number or an image. Empty or zero hides the earnings column. */
  earnings?: ReactNode
  earningsType?: string
  description?: ReactNode
  details?: ReactNode
  /** One by default, two on a narrow phone. */
  detailsLines?: number
  buttonText?: ReactNode
  /** Rendered after the label of an `activated` button. */
  buttonIcon?: ReactNode
  onPress?: () => void
  hasCTA?: boolean
  activated?: boolean
  hasOutline?: boolean
}

type Look = { earnings: string; title: string; details: string; gradient?: GradientShape['colors'] }

export const ERROR_ORANGE = '#F97248'
const PLAIN: Look = { earnings: 'white', title: 'white', details: 'white', gradient: theme.LIGHT_GRADIENT_COLOR }
const LOOKS: Record<TaskTheme, Look> = {
  Light: { earnings: theme.ZUVI_PURPLE, title: theme.ZUVI_BLACK, details: theme.colors.TEXT_SECONDARY },
  Error: { earnings: 'white', title: theme.ZUVI_BLACK, details: ERROR_ORANGE },
  Gradient: { ...PLAIN, gradient: theme.GRADIENT_COLOR },
  'Light-Gradient': { ...PLAIN, title: theme.ZUVI_BLACK },
  'Lighter-Gradient': { ...PLAIN, title: theme.ZUVI_BLACK, gradient: theme.LIGHTER_GRADIENT_COLOR },
}

const useIsNarrow = () => useWindowDimensions().width < 375

/** The card for anything that earns or saves. Only its button is pressable. */
export function TaskItem(props: Props) {
  const { themeType, earnings, earningsType, description, details, hasCTA = true, hasOutline } = props
  const look = (themeType && LOOKS[themeType]) || PLAIN
  const isNarrow = useIsNarrow()
  const isCompact = os === 'android' && !!earnings

  const row = (
    <Group aria-label={typeof description === 'string' ? description : undefined} style={taskItemStyles.row}>
      <View style={[taskItemStyles.pointsAndDescContainer, styles.shrinks]}>
        {!!earnings && <Earnings earnings={earnings} unit={earningsType} color={look.earnings} />}
        <View style={[taskItemStyles.descriptionContainer, styles.shrinks, !earnings && styles.withoutEarnings]}>
          <CustomText
            numberOfLines={isNarrow ? 2 : 1}
            style={[
              taskItemStyles.taskDescription,
              styles.line,
              { color: look.title },
              isCompact && styles.compactTitle,
            ]}
          >
            {description}
          </CustomText>
          <CustomText
            numberOfLines={props.detailsLines ?? (isNarrow ? 2 : 1)}
            style={[
              isCompact ? taskItemStyles.androidTaskDetails : taskItemStyles.taskDetails,
              styles.line,
              { color: look.details },
            ]}
          >
            {details}
          </CustomText>
        </View>
      </View>
      {hasCTA && <TaskButton {...props} />}
    </Group>
  )

  if (look.gradient)
    return (
      <CardGradient colors={look.gradient} style={styles.card}>
        {row}
      </CardGradient>
    )
  const border = themeType === 'Error' ? styles.errorBorder : hasOutline ? styles.outlineBorder : styles.lightBorder
  return <View style={[styles.card, border]}>{row}</View>
}

/** A longer number is smaller, to stay clear of the edge and the title. */
const figureSize = (figure: string) =>
  figure.length <= 3 ? (os === 'android' ? 25 : 28) : Math.min(20, Math.floor(92 / figure.length))

function Earnings({ earnings, unit, color }: { earnings: ReactNode; unit?: string; color: string }) {
  return (
    <View style={pointsColumn}>
      {isValidElement(earnings) ? (
        earnings
      ) : (
        <CustomText style={[taskItemStyles.taskPoints, { color, fontSize: figureSize(String(earnings)) }]}>
          {earnings}
        </CustomText>
      )}
      {!!unit && <CustomText style={[taskItemStyles.taskPointsText, { color }]}>{unit}</CustomText>}
    </View>
  )
}

function TaskButton({ themeType, activated, buttonText, buttonIcon, onPress }: Props) {
  const isNarrow = useIsNarrow()
  const filled = [taskItemStyles.claimBtn, isNarrow && styles.narrowButton, themeType === 'Error' && styles.errorButton]
  return (
    <Touchable
      hitSlop={4}
      onPress={() => onPress?.()}
      style={[activated ? taskItemStyles.activatedBtn : filled, styles.button]}
    >
      <CustomText numberOfLines={1} style={activated ? taskItemStyles.activatedBtnText : taskItemStyles.taskBtnText}>
        {buttonText}
      </CustomText>
      {buttonIcon}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: { height: TASK_CARD_HEIGHT, borderRadius: theme.BUTTON_BORDER_RADIUS, justifyContent: 'center' },
  lightBorder: { backgroundColor: 'white' },
  outlineBorder: { backgroundColor: 'white', borderWidth: 1, borderColor: theme.MEDIUM_GREY },
  errorBorder: { backgroundColor: '#FFF8F5', borderWidth: 1, borderColor: ERROR_ORANGE },
  shrinks: { flexShrink: 1 },
  line: { flexShrink: 0 },
  withoutEarnings: { marginLeft: 20 },
  compactTitle: { fontSize: 15 },
  button: { marginLeft: 6, gap: 4 },
  narrowButton: { width: 'auto', minWidth: 76, paddingHorizontal: 10 },
  errorButton: { backgroundColor: ERROR_ORANGE },
})
