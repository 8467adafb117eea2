import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { semanticRadius } from '../../../theme/semanticRadius'
import { theme } from '../../../theme/theme'

export function Badge({ text, isFilled }: { text: string; isFilled?: boolean }) {
  return (
    <View style={[styles.plate, isFilled && styles.filledPlate]}>
      <CustomText style={[styles.text, isFilled && styles.filledText]}>{text}</CustomText>
    </View>
  )
}

export const PremiumBadge = () => <Badge text="ZUVI PREMIUM" />

const styles = StyleSheet.create({
  plate: {
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: semanticRadius.RADIUS_SMALL,
    backgroundColor: '#DED8FB',
  },
  filledPlate: { borderRadius: semanticRadius.RADIUS_FULL, backgroundColor: theme.ZUVI_PURPLE },
  text: { ...theme.textStyles.BODY_XS_STRONG, color: theme.colors.TEXT_BRAND },
  filledText: { color: theme.colors.TEXT_INVERSE },
})
