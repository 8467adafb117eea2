import { useLayoutEffect, useState, type Ref } from 'react'
import { TextInput, type TextInputProps } from 'react-native'
import { digitsOf, mask, placeAfterDigits } from '../../utils/mask'
import { inBrowser } from '../../utils/platform'

type Props = Omit<TextInputProps, 'onChange'> & { ref?: Ref<TextInput>; pattern: string }

/** An unstyled input that formats digits as they are typed, pasted or autofilled. See `mask` for the pattern. */
export function MaskedInput({ pattern, onChangeText, ...rest }: Props) {
  // A browser moves the caret to the end whenever the text is replaced, and the next digit would go there.
  const [caret, setCaret] = useState<{ input: HTMLInputElement | HTMLTextAreaElement; digits: number }>()
  useLayoutEffect(() => {
    if (!caret) return
    const place = placeAfterDigits(caret.input.value, caret.digits)
    caret.input.setSelectionRange(place, place)
  }, [caret])

  function keepCaret(input: unknown) {
    if (!inBrowser || !(input instanceof HTMLInputElement || input instanceof HTMLTextAreaElement)) return
    const before = input.value.slice(0, input.selectionStart ?? undefined)
    if (before !== input.value) setCaret({ input, digits: digitsOf(before).length })
  }

  return (
    <TextInput
      allowFontScaling={false}
      keyboardType="number-pad"
      {...rest}
      onChange={(event) => keepCaret(event.target)}
      onChangeText={(text) => onChangeText?.(mask(pattern, text))}
    />
  )
}
