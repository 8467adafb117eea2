import { StyleSheet, View } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { Icon } from '../icons/Icon'
import { CustomText } from './CustomText'

/** The line above a button that sends card or bank data. */
export function EncryptionNote({ text = '256-bit SSL encryption' }: { text?: string }) {
  return (
    <View style={styles.row}>
      <Icon name="shield-checkmark-outline" size={16} color={theme.colors.ICON_SECONDARY} />
      <CustomText style={styles.text}>{text}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    marginBottom: semanticSpacing.SPACER_2,
  },
  text: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
})
