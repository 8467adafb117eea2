import type { RefObject } from 'react'
import { View, type TextInput, type ViewProps } from 'react-native'
import { inBrowser } from '../../utils/platform'
import { reopenKeyboard } from './Keyboard'

type Props = ViewProps & { field: RefObject<TextInput | null> }

// In a browser a press beside the field would first take the focus away from it.
const KEEPS_FOCUS = inBrowser && {
  onMouseDown(event: MouseEvent) {
    if (!(event.target instanceof HTMLInputElement || event.target instanceof HTMLTextAreaElement))
      event.preventDefault()
  },
}

/** A tap anywhere in this view, such as on the field's name, puts the focus into its field. */
export function FieldArea({ field, ...view }: Props) {
  function focus() {
    if (field.current?.isFocused()) reopenKeyboard()
    else field.current?.focus()
  }

  return <View {...view} {...KEEPS_FOCUS} onStartShouldSetResponder={() => true} onResponderRelease={focus} />
}
