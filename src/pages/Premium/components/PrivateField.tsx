import type { ComponentProps } from 'react'
import { TextField } from '../../../components/inputs/TextField'

/** A field with autofill, password saving and keyboard learning turned off. */
export function PrivateField(props: ComponentProps<typeof TextField>) {
  return (
    <TextField
      {...props}
      autoComplete="off"
      importantForAutofill="no"
      textContentType="none"
      autoCorrect={false}
      spellCheck={false}
    />
  )
}
