import type { StyleProp, ViewStyle } from 'react-native'

/** The balance between the two ways to cash it out. Not built yet. */
export function CashoutPedestal(_props: { style?: StyleProp<ViewStyle> }) {
  return null
}
