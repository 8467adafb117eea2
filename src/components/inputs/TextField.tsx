import type { ReactNode, Ref } from 'react'
import { StyleSheet, TextInput, View, type StyleProp, type TextInputProps, type ViewStyle } from 'react-native'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'
import { CustomText } from '../text/CustomText'
import { MaskedInput } from './MaskedInput'

type Props = Omit<TextInputProps, 'onChange'> & {
  ref?: Ref<TextInput>
  /** Drawn at the left, and the field's name. A field without one needs an `aria-label`. */
  label?: string
  /** Shapes the digits: "99/99/9999". */
  mask?: string
  /** Its place in a joined block of fields. */
  position?: keyof typeof ROWS
  right?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
}

const ROWS = {
  single: sharedStyles.inputContainer,
  first: sharedStyles.firstInputContainer,
  middle: [sharedStyles.firstInputContainer, { borderTopLeftRadius: 0, borderTopRightRadius: 0 }],
  last: sharedStyles.lastInputContainer,
}

/** One input row of a form. */
export function TextField({ label, mask, position = 'single', right, containerStyle, style, ...rest }: Props) {
  const input = {
    'aria-label': label,
    allowFontScaling: false,
    placeholderTextColor: theme.colors.TEXT_TERTIARY,
    ...rest,
    style: [sharedStyles.inputTextField, styles.input, !label && styles.withoutLabel, style],
  }
  return (
    <View style={[ROWS[position], styles.row, containerStyle]}>
      {!!label && (
        <CustomText aria-hidden style={styles.label}>
          {label}
        </CustomText>
      )}
      {mask ? <MaskedInput pattern={mask} {...input} /> : <TextInput {...input} />}
      {right}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { gap: 10 },
  label: { fontFamily: theme.FONT_FAMILY_MEDIUM, color: theme.ZUVI_BLACK },
  input: { flex: 1, minWidth: 0, outlineStyle: 'solid', outlineWidth: 0 },
  withoutLabel: { textAlign: 'left' },
})
