import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

export function PartnerBadge({ name }: { name: string }) {
  return (
    <View style={styles.badge}>
      <CustomText style={styles.name}>{name}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    paddingHorizontal: 7,
    paddingVertical: 2,
    borderRadius: 9,
    backgroundColor: theme.colors.PURPLE_100,
  },
  name: { ...theme.textStyles.BODY_XS_STRONG, color: theme.ZUVI_PURPLE },
})
