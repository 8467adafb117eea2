import { StyleSheet } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

export function LearnMoreLink({ label = 'Learn More', onPress }: { label?: string; onPress: () => void }) {
  return (
    <Touchable aria-label={label} onPress={() => onPress()} style={styles.link}>
      <CustomText style={styles.text}>{label}</CustomText>
      <Icon name="arrow-forward" size={16} color={theme.colors.ICON_BRAND} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignSelf: 'center', alignItems: 'center', gap: semanticSpacing.SPACER_1, height: 40 },
  text: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_BRAND },
})
