import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

export function ViewAll({ onPress, style }: { onPress: () => void; style?: StyleProp<ViewStyle> }) {
  return (
    <Touchable onPress={onPress} style={[styles.button, style]}>
      <CustomText style={styles.title}>View All</CustomText>
      <Icon name="arrow-forward" size={16} color={theme.colors.ICON_BRAND} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: semanticSpacing.SPACER_1,
  },
  title: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_BRAND },
})
