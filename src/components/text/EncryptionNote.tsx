import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { Icon } from '../../../components/icons/Icon'
import { theme } from '../../../theme/theme'
import { premiumStyles } from '../premiumStyles'

export function EncryptionNote() {
  return (
    <View style={styles.row}>
      <Icon name="shield-checkmark-outline" size={16} color={theme.colors.ICON_SECONDARY} />
      <CustomText style={premiumStyles.note}>256-bit SSL encryption</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, marginBottom: 8 },
})
