import type { ComponentProps } from 'react'
import { TextField } from '../../../components/inputs/TextField'
import { theme } from '../../../theme/theme'

/** A field for names, addresses and tokens, which the keyboard must leave as they are. Its placeholder names it. */
export function PlainField(props: ComponentProps<typeof TextField> & { placeholder: string }) {
  return (
    <TextField
      aria-label={props.placeholder}
      placeholderTextColor={theme.MEDIUM_GREY}
      autoCapitalize="none"
      autoCorrect={false}
      returnKeyType="done"
      clearButtonMode="always"
      {...props}
    />
  )
}
