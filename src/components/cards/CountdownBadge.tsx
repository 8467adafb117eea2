import { StyleSheet, View } from 'react-native'
import { useNow } from '../../hooks/useNow'
import { theme } from '../../theme/theme'
import { Icon } from '../icons/Icon'
import { CustomText } from '../text/CustomText'

/** The time left, after a small clock. It calls `text` every second, so that it never shows an old one. */
export function CountdownBadge({ text }: { text: () => string }) {
  const shownText = useNow(text)
  return (
    <View style={styles.badge}>
      <Icon name="time-outline" size={12} color={theme.ZUVI_PURPLE} />
      <CustomText style={styles.text}>{shownText}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 6,
    backgroundColor: theme.colors.PURPLE_100,
  },
  text: { ...theme.textStyles.BODY_SM_STRONG, color: theme.ZUVI_PURPLE },
})
