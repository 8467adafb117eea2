import type { StyleProp, TextStyle } from 'react-native'
import { useAnnouncement } from '../../hooks/useAnnouncement'
import { CustomText } from './CustomText'

type Props = { children?: string | false | null; style?: StyleProp<TextStyle> }

/** A message that screen readers say as soon as it appears. */
export function AlertText({ children, style }: Props) {
  useAnnouncement(children)
  return (
    <CustomText role={children ? 'alert' : undefined} style={style}>
      {children}
    </CustomText>
  )
}
