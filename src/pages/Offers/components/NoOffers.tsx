import { StyleSheet, View } from 'react-native'
import { Scene } from '../../../components/pictures/Scene'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

export function NoOffers({ title, message, color }: { title: string; message: string; color?: string }) {
  return (
    <View style={styles.block}>
      <Scene main="joypad" companions={['search']} width={170} style={styles.picture} />
      <CustomText style={[styles.title, !!color && { color }]}>{title}</CustomText>
      <CustomText style={[styles.message, !!color && { color }]}>{message}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { paddingVertical: 24, gap: 4 },
  picture: { marginBottom: 12 },
  title: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  message: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
})
