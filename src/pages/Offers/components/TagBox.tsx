import { StyleSheet, View } from 'react-native'
import type { OfferTag } from '../../../api/records/offers'
import { Emoji } from '../../../components/icons/Emoji'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

export function TagBox({ displayName, emoji }: Pick<OfferTag, 'displayName' | 'emoji'>) {
  return (
    <View style={styles.box}>
      <Emoji aria-hidden name={emoji} size={8} />
      <CustomText numberOfLines={1} style={styles.label}>
        {displayName}
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    maxWidth: 100,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 4,
    borderWidth: 0.5,
    borderColor: 'rgba(114, 50, 224, 0.2)',
    backgroundColor: '#F8F6FF',
  },
  label: { flexShrink: 1, fontFamily: theme.FONT_FAMILY_MEDIUM, fontSize: 8, color: theme.ZUVI_PURPLE },
})
