import type { StyleProp, ViewStyle } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Spinner } from '../../../components/feedback/Spinner'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { SLOW_TITLE } from '../../../hooks/useWork'
import { cardStyles } from './cardStyles'

type Props = {
  title?: string
  /** This and `isSlow` come from `useWork`. */
  loading?: boolean
  isSlow?: boolean
  arrowSize?: number
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

export function ViewAllButton({ title = 'View All', loading, isSlow, arrowSize = 20, onPress, style }: Props) {
  return (
    <Touchable
      aria-label={title}
      aria-busy={loading}
      disabled={loading}
      activeOpacity={0.7}
      onPress={() => onPress()}
      style={[cardStyles.button, style]}
    >
      <CustomText style={cardStyles.buttonText}>{isSlow ? SLOW_TITLE : title}</CustomText>
      {loading ? <Spinner color="white" /> : <Icon name="arrow-forward" size={arrowSize} color="white" />}
    </Touchable>
  )
}
