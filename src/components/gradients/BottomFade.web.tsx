import { View, type ViewStyle } from 'react-native'
import type { BottomFadeProps } from './BottomFade'

const PLAIN: ViewStyle = { flex: 1 }
const FADED: ViewStyle & { maskImage: string } = {
  flex: 1,
  maskImage: 'linear-gradient(to top, transparent 14px, black 44px)',
}

export function BottomFade({ isOn, children }: BottomFadeProps) {
  return <View style={isOn ? FADED : PLAIN}>{children}</View>
}
