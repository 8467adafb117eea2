import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

export function Badge({ text, onGradient }: { text: string; onGradient?: boolean }) {
  if (!text) return null
  return (
    <View style={[styles.badge, onGradient && styles.white]}>
      <CustomText numberOfLines={1} style={styles.text}>
        {text}
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    maxWidth: '100%',
    paddingHorizontal: semanticSpacing.SPACER_2,
    paddingVertical: 2,
    borderRadius: 10,
    backgroundColor: theme.colors.PURPLE_100,
  },
  white: { backgroundColor: theme.colors.BG_ELEVATED },
  text: { ...theme.textStyles.BODY_SM_STRONG, color: theme.colors.TEXT_BRAND },
})
