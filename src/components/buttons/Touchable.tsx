import { TouchableOpacity, type TouchableOpacityProps } from 'react-native'

/** Anything that can be pressed. One without words in it needs an `aria-label`. */
export function Touchable(props: TouchableOpacityProps) {
  return <TouchableOpacity role="button" {...props} />
}
