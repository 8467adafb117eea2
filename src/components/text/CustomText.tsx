import { Text, type TextProps } from 'react-native'

/** Every text of the app. Layouts have fixed heights, so the system's font size never scales it. */
export function CustomText(props: TextProps) {
  return <Text {...props} allowFontScaling={false} />
}
