import { StyleSheet, type TouchableOpacityProps } from 'react-native'
import { theme } from '../../theme/theme'
import { Icon, type IconName } from '../icons/Icon'
import { Touchable } from './Touchable'

export type IconButtonProps = Omit<TouchableOpacityProps, 'onPress' | 'children'> & {
  name: IconName
  /** The accessibility label. */
  label: string
  size?: number
  color?: string
  onPress: () => void
}

export const ICON_BUTTON_SIZE = 44

/** An icon with a touch area large enough for a thumb. */
export function IconButton({
  name,
  label,
  size = 24,
  color = theme.colors.ICON_PRIMARY,
  onPress,
  style,
  ...rest
}: IconButtonProps) {
  return (
    <Touchable aria-label={label} {...rest} onPress={() => onPress()} style={[styles.area, style]}>
      <Icon name={name} size={size} color={color} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  area: { width: ICON_BUTTON_SIZE, height: ICON_BUTTON_SIZE, alignItems: 'center', justifyContent: 'center' },
})
