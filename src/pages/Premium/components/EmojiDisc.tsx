import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

export function EmojiDisc({ emoji, size }: { emoji: string; size: number }) {
  return (
    <View aria-hidden style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }]}>
      <CustomText style={{ fontSize: size * 0.45 }}>{emoji}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: theme.ZUVI_VIOLET },
})
