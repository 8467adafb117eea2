import { Text, type TextProps } from 'react-native'

/** The component for all text. Layouts have fixed heights, so system font scaling is off. */
export function CustomText(props: TextProps) {
  return <Text {...props} allowFontScaling={false} />
}
