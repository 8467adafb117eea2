import type { ReactElement } from 'react'
import { Keyboard, TouchableWithoutFeedback } from 'react-native'
import { inBrowser } from '../../utils/platform'

/** A tap that nothing inside takes puts the keyboard away. */
export function DismissKeyboard({ children }: { children: ReactElement }) {
  // A browser does this by itself, and would count a tap into a field as such a tap.
  if (inBrowser) return children
  return (
    <TouchableWithoutFeedback accessible={false} onPress={Keyboard.dismiss}>
      {children}
    </TouchableWithoutFeedback>
  )
}
