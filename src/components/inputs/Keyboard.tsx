import type { PropsWithChildren } from 'react'
import type { ViewProps } from 'react-native'
import {
  KeyboardAvoidingView,
  KeyboardController,
  KeyboardProvider as Provider,
} from 'react-native-keyboard-controller'
import { os } from '../../utils/platform'

export function KeyboardProvider({ children }: PropsWithChildren) {
  return <Provider>{children}</Provider>
}

/** Keeps its content above the keyboard. React Native's own view fails to, from Android 15 on. */
export function KeyboardAvoider(props: ViewProps & { enabled?: boolean }) {
  return <KeyboardAvoidingView behavior="padding" automaticOffset {...props} />
}

/** Android's "Back" closes the keyboard, but the field keeps the focus, so that `focus()` does nothing. */
export function reopenKeyboard() {
  if (os === 'android') KeyboardController.setFocusTo('current')
}
