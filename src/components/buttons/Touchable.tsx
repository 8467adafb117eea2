import { TouchableOpacity, type TouchableOpacityProps } from 'react-native'

/** The base of anything pressable. Needs an `aria-label` if it contains no text. */
export function Touchable(props: TouchableOpacityProps) {
  return <TouchableOpacity role="button" {...props} />
}
