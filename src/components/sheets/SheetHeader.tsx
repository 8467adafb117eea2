import { StyleSheet, View } from 'react-native'
import { theme } from '../../theme/theme'
import { CloseButton } from '../buttons/CloseButton'
import { CustomText } from '../text/CustomText'

/** The title of a `Sheet`, with a round button that closes it. */
export function SheetHeader({ title, onClose }: { title: string; onClose: () => void }) {
  return (
    <View style={styles.header}>
      <CustomText role="heading" style={styles.title}>
        {title}
      </CustomText>
      <CloseButton size={20} hitSlop={8} style={styles.close} onPress={onClose} />
    </View>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 4 },
  title: { ...theme.textStyles.HEADING_SM, color: theme.ZUVI_BLACK },
  close: { width: 28, height: 28, borderRadius: 14, backgroundColor: '#ECEAF3' },
})
