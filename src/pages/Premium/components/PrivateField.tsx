import type { ComponentProps } from 'react'
import { TextField } from '../../../components/inputs/TextField'

/** A field that the system neither fills in, nor offers to save, nor learns words from. */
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
