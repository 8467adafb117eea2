import { StyleSheet } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon, type IconName } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { semanticRadius } from '../../../theme/semanticRadius'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props = { title: string; icon?: IconName; color?: string; onPress: () => void }

export function ColoredButton({ title, icon, color = theme.ZUVI_PURPLE, onPress }: Props) {
  return (
    <Touchable activeOpacity={0.7} onPress={() => onPress()} style={[styles.button, { backgroundColor: color }]}>
      {icon && <Icon name={icon} size={20} color="white" />}
      <CustomText style={styles.title}>{title}</CustomText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: semanticSpacing.SPACER_2,
    borderRadius: semanticRadius.RADIUS_MEDIUM,
  },
  title: { ...theme.textStyles.BODY_LG_STRONG, color: 'white' },
})
