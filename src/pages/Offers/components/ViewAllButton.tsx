import type { StyleProp, ViewStyle } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { cardStyles } from './cardStyles'

export function ViewAllButton({ onPress, style }: { onPress: () => void; style?: StyleProp<ViewStyle> }) {
  return (
    <Touchable aria-label="View All" activeOpacity={0.7} onPress={() => onPress()} style={[cardStyles.button, style]}>
      <CustomText style={cardStyles.buttonText}>View All</CustomText>
      <Icon name="arrow-forward" size={20} color="white" />
    </Touchable>
  )
}
