import { useRef } from 'react'
import { StyleSheet, type TextInput, type TextInputProps } from 'react-native'
import { FieldArea } from '../../../components/inputs/FieldArea'
import { TextField } from '../../../components/inputs/TextField'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { useTyped } from '../../../hooks/useTyped'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props = Pick<TextInputProps, 'autoCapitalize' | 'autoComplete' | 'keyboardType'> & {
  label: string
  /** What the field starts with. It does not follow later changes. */
  stored: string
  hasError?: boolean
  onSave: (text: string) => Promise<unknown>
}

/** A field that is saved on its own, by the return key. */
export function ProfileField({ label, stored, onSave, ...input }: Props) {
  // One for each field: saving the first name must not swallow the return key of the last name.
  const press = useOnePress()
  const field = useRef<TextInput>(null)
  const [text, setText, newest] = useTyped(stored)
  return (
    <FieldArea field={field} style={styles.field}>
      <CustomText aria-hidden style={styles.label}>
        {label}
      </CustomText>
      <TextField
        ref={field}
        {...input}
        aria-label={label}
        placeholder={label}
        placeholderTextColor="#4F4F4F"
        value={text}
        onChangeText={setText}
        onSubmitEditing={press(() => onSave(newest()))}
        autoCorrect={false}
        returnKeyType="done"
        returnKeyLabel="Save"
      />
    </FieldArea>
  )
}

const styles = StyleSheet.create({
  field: { gap: semanticSpacing.SPACER_1 },
  label: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_PRIMARY, marginLeft: semanticSpacing.SPACER_1 },
})
