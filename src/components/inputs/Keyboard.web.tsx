// A browser makes room for the keyboard by itself, so the library stays out of its script.
import type { PropsWithChildren } from 'react'
import { View, type ViewProps } from 'react-native'

export function KeyboardProvider({ children }: PropsWithChildren) {
  return children
}

export function KeyboardAvoider(props: ViewProps & { enabled?: boolean }) {
  return <View {...props} />
}

export function reopenKeyboard() {}
