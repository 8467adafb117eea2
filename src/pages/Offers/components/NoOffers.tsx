import { StyleSheet, View } from 'react-native'
import { Scene } from '../../../components/pictures/Scene'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

export function NoOffers({ title, message }: { title: string; message: string }) {
  return (
    <View style={styles.block}>
      <Scene main="joypad" companions={['search']} width={170} style={styles.picture} />
      <CustomText style={styles.title}>{title}</CustomText>
      <CustomText style={styles.message}>{message}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { paddingVertical: 24, gap: 4 },
  picture: { marginBottom: 12 },
  title: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  message: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
})
