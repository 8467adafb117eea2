import { StyleSheet, type TouchableOpacityProps } from 'react-native'
import { sharedStyles } from '../../theme/sharedStyles'
import { CustomText } from '../text/CustomText'
import { Icon, type IconName } from '../icons/Icon'
import { Spinner } from '../feedback/Spinner'
import { Touchable } from './Touchable'

type Props = Omit<TouchableOpacityProps, 'style' | 'children' | 'onPress'> & {
  title: string
  /** An icon before the title. */
  icon?: IconName
  /** A sign after the title. */
  trailingIcon?: IconName
  /** For a "clear" button whose title is not grey. */
  titleColor?: string
  /** For a primary button that is not black. */
  fillColor?: string
  isPrimary?: boolean
  /** Shows a spinner instead of the title, and ignores presses. */
  loading?: boolean
  /** "clear" leaves out fill and border. */
  buttonType?: 'solid' | 'clear'
  onPress?: () => void
}

/** The full-width button of forms and flows. */
export function FormButton({
  title,
  icon,
  trailingIcon,
  titleColor,
  fillColor,
  isPrimary,
  disabled,
  loading,
  buttonType = 'solid',
  onPress,
  ...rest
}: Props) {
  const isClear = buttonType === 'clear'
  const titleStyle = isClear
    ? sharedStyles.textButton
    : isPrimary || disabled
      ? sharedStyles.primaryTitle
      : sharedStyles.outlineTitle
  const color = titleColor ?? titleStyle.color
  return (
    <Touchable
      aria-label={title}
      activeOpacity={0.7}
      {...rest}
      aria-busy={loading}
      disabled={disabled || loading}
      onPress={() => onPress?.()}
      style={[
        styles.button,
        isPrimary ? sharedStyles.primaryButton : sharedStyles.outlineButton,
        !!fillColor && { backgroundColor: fillColor },
        disabled && sharedStyles.disabledButton,
        isClear && styles.clear,
      ]}
    >
      {icon && !loading && <Icon name={icon} size={18} color={color} />}
      {loading ? (
        <Spinner color={color} />
      ) : (
        <CustomText style={[titleStyle, styles.title, { color }]}>{title}</CustomText>
      )}
      {trailingIcon && !loading && <Icon name={trailingIcon} size={18} color={color} />}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    gap: 8,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
  },
  clear: { backgroundColor: 'transparent', borderWidth: 0 },
  title: { flexShrink: 1, textAlign: 'center' },
})
