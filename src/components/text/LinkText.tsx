import type { TextProps } from 'react-native'
import { sharedStyles } from '../../theme/sharedStyles'
import { CustomText } from './CustomText'

/** A link inside a `CustomText`. */
export function LinkText({ onPress, style, ...rest }: Omit<TextProps, 'onPress'> & { onPress: () => void }) {
  return <CustomText role="link" {...rest} onPress={() => onPress()} style={[sharedStyles.link, style]} />
}
