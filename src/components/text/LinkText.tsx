import type { TextProps } from 'react-native'
import { sharedStyles } from '../../theme/sharedStyles'
import { CustomText } from './CustomText'

/** Words inside a `CustomText` that lead somewhere. */
export function LinkText({ onPress, style, ...rest }: Omit<TextProps, 'onPress'> & { onPress: () => void }) {
  return <CustomText role="link" {...rest} onPress={() => onPress()} style={[sharedStyles.link, style]} />
}
