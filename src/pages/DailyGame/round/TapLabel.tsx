import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

export const TUTORIAL_YELLOW = '#FFE100'

/** The tutorial's badge, centred above its parent. */
export function TapLabel({ text = 'TAP' }: { text?: string }) {
  return (
    <View style={styles.place}>
      <View style={styles.badge}>
        <CustomText style={styles.text}>{text}</CustomText>
      </View>
      <View style={styles.point} />
    </View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: -25, left: -20, right: -20, alignItems: 'center', pointerEvents: 'none' },
  badge: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 7, backgroundColor: TUTORIAL_YELLOW },
  point: { width: 6, height: 6, marginTop: -3, backgroundColor: TUTORIAL_YELLOW, transform: [{ rotate: '45deg' }] },
  text: { ...theme.textStyles.BODY_SM_STRONG, color: theme.ZUVI_BLACK },
})
