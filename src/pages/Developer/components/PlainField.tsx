import type { ComponentProps } from 'react'
import { TextField } from '../../../components/inputs/TextField'
import { theme } from '../../../theme/theme'

/** A field for names, URLs and tokens, without autocorrect or capitalisation. Its placeholder is its label. */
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
