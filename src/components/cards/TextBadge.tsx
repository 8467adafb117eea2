import { StyleSheet, View } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { CustomText } from '../text/CustomText'

type Props = { text: string; isSmall?: boolean; onGradient?: boolean }

/** One line on a rounded plate, such as a rate or a partner's name. Without a text it renders nothing. */
export function TextBadge({ text, isSmall, onGradient }: Props) {
  if (!text) return null
  return (
    <View style={[styles.badge, onGradient && styles.white]}>
      <CustomText numberOfLines={1} style={[styles.text, isSmall && styles.smallText]}>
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
  smallText: { ...theme.textStyles.BODY_XS_STRONG },
})
