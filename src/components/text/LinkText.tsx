import type { TextProps } from 'react-native'
import { sharedStyles } from '../../theme/sharedStyles'
import { inBrowser } from '../../utils/platform'
import { CustomText } from './CustomText'

type Props = Omit<TextProps, 'onPress'> & { onPress: () => void }

/** A link inside a `CustomText`. */
export function LinkText({ onPress, style, ...rest }: Props) {
  // A browser gives the text the focus, but no press for the Enter key.
  const keyboard = inBrowser && { onKeyDown: ({ key }: { key: string }) => key === 'Enter' && onPress() }
  return <CustomText role="link" {...rest} {...keyboard} onPress={() => onPress()} style={[sharedStyles.link, style]} />
}
