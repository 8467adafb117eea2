import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react'
import { StyleSheet, TextInput, View, type StyleProp, type TextInputProps, type ViewStyle } from 'react-native'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'
import { toWesternDigits } from '../../utils/mask'
import { os } from '../../utils/platform'
import { CustomText } from '../text/CustomText'
import { FieldArea } from './FieldArea'
import { fitText, LABEL_FONT_SIZE, LABEL_GAP } from './fitText'
import { MaskedInput } from './MaskedInput'

type Props = Omit<TextInputProps, 'onChange'> & {
  ref?: Ref<TextInput>
  /** Shown at the left, and used as the accessibility label. A field without one needs an `aria-label`. */
  label?: string
  /** Formats the digits: "99/99/9999". */
  mask?: string
  /** Its place in a joined block of fields. */
  position?: keyof typeof ROWS
  /** Gives it a red border. Show the text in an `ErrorMessage` below. */
  hasError?: boolean
  right?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
}

const ROWS = {
  single: sharedStyles.inputContainer,
  first: sharedStyles.firstInputContainer,
  middle: [sharedStyles.firstInputContainer, { borderTopLeftRadius: 0, borderTopRightRadius: 0 }],
  last: sharedStyles.lastInputContainer,
}

const FONT_SIZE = 14

/** One input row of a form. It shows its focus, and makes room for a long value such as an address. */
export function TextField({
  ref,
  label,
  mask,
  position = 'single',
  hasError,
  right,
  containerStyle,
  style,
  ...rest
}: Props) {
  const field = useRef<TextInput>(null)
  useImperativeHandle(ref, () => field.current!, [])
  const [isFocused, setFocused] = useState(false)
  const [room, setRoom] = useState(0)
  const text = rest.multiline || rest.secureTextEntry || mask ? '' : (rest.value ?? '')
  const { isLabelAbove, fontSize } = fitText(text, label ?? '', StyleSheet.flatten(style)?.fontSize ?? FONT_SIZE, room)
  const isAtLeft = !label || isLabelAbove

  const input: Omit<Props, 'mask' | 'ref'> = {
    'aria-label': label,
    // TalkBack says a field's text or placeholder in place of its name. It adds the hint, unless that equals the name:
    // hence the blank.
    accessibilityHint: os === 'android' && label ? `${label} ` : undefined,
    ...(hasError && { 'aria-invalid': true }),
    allowFontScaling: false,
    placeholderTextColor: theme.colors.TEXT_TERTIARY,
    ...rest,
    // Above digits an iPhone adds a bar with a second "Next". Without an action it would only close the keyboard.
    ...(os === 'ios' && rest.returnKeyType === 'next' && !rest.onSubmitEditing && { returnKeyType: undefined }),
    onChangeText(typed) {
      const text = toWesternDigits(typed)
      // Keyboards add a blank to an address that they complete.
      rest.onChangeText?.(rest.keyboardType === 'email-address' ? text.trim() : text)
    },
    onFocus: (event) => {
      setFocused(true)
      rest.onFocus?.(event)
    },
    onBlur: (event) => {
      setFocused(false)
      rest.onBlur?.(event)
    },
    style: [
      sharedStyles.inputTextField,
      styles.input,
      isAtLeft && styles.atLeft,
      isLabelAbove && styles.underLabel,
      style,
      { fontSize },
    ],
  }
  const frame = hasError ? styles.wrong : isFocused && styles.focused
  return (
    <FieldArea field={field} style={[ROWS[position], styles.row, containerStyle, frame]}>
      <View style={styles.line} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
        {!!label && (
          <CustomText aria-hidden style={[styles.label, isLabelAbove && styles.labelAbove]}>
            {label}
          </CustomText>
        )}
        {mask ? <MaskedInput ref={field} pattern={mask} {...input} /> : <TextInput ref={field} {...input} />}
      </View>
      {right}
    </FieldArea>
  )
}

// An outline takes no room, and also runs along the edge that a row shares with the next.
const framed = (outlineColor: string) =>
  ({ outlineColor, outlineStyle: 'solid', outlineWidth: 1.5, outlineOffset: -1, zIndex: 1 }) as const

const styles = StyleSheet.create({
  row: { gap: LABEL_GAP },
  focused: framed(theme.colors.BORDER_BRAND),
  wrong: framed(theme.ERROR_COLOR),
  line: {
    flex: 1,
    minHeight: sharedStyles.inputTextField.height,
    flexDirection: 'row',
    alignItems: 'center',
    gap: LABEL_GAP,
  },
  label: { fontFamily: theme.FONT_FAMILY_MEDIUM, fontSize: LABEL_FONT_SIZE, color: theme.ZUVI_BLACK },
  labelAbove: { position: 'absolute', top: 10, left: 0, fontSize: 12, pointerEvents: 'none' },
  input: { flex: 1, minWidth: 0, outlineStyle: 'solid', outlineWidth: 0 },
  atLeft: { textAlign: 'left' },
  underLabel: { paddingTop: 18, paddingHorizontal: 0 },
})
