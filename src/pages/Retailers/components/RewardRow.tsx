import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

/** One thing that a link pays, after its emoji. */
export function RewardRow({ emoji, children }: { emoji: string; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <View aria-hidden style={styles.circle}>
        <CustomText style={styles.emoji}>{emoji}</CustomText>
      </View>
      <CustomText style={styles.text}>{children}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  circle: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.ZUVI_VIOLET,
  },
  emoji: { fontSize: 20, lineHeight: 26 },
  text: { ...theme.textStyles.BODY_LG, flex: 1, color: theme.colors.TEXT_PRIMARY },
})
