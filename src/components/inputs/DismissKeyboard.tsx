import type { ReactElement } from 'react'
import { Keyboard, TouchableWithoutFeedback } from 'react-native'
import { inBrowser } from '../../utils/platform'

/** Dismisses the keyboard on a tap that no child handles. */
export function DismissKeyboard({ children }: { children: ReactElement }) {
  // A browser does this itself, and here a tap into a field would dismiss the keyboard too.
  if (inBrowser) return children
  return (
    <TouchableWithoutFeedback accessible={false} onPress={Keyboard.dismiss}>
      {children}
    </TouchableWithoutFeedback>
  )
}
