import { View } from 'react-native'
import { centred } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'
import { CustomText } from '../text/CustomText'

type Props = { emoji: string; size?: number; color?: string }

/** A decorative emoji on a disc of one colour. `Disc` has the gradient. */
export function EmojiDisc({ emoji, size = 38, color = theme.ZUVI_VIOLET }: Props) {
  return (
    <View aria-hidden style={{ ...centred, width: size, height: size, borderRadius: size / 2, backgroundColor: color }}>
      <CustomText style={{ fontSize: Math.round(size * 0.48) }}>{emoji}</CustomText>
    </View>
  )
}
