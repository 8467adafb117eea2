import { useState } from 'react'
import { Animated, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { semanticRadius } from '../../theme/semanticRadius'
import { theme } from '../../theme/theme'
import { inBrowser } from '../../utils/platform'
import { Touchable } from '../buttons/Touchable'
import { Icon } from '../icons/Icon'

type Props = {
  checked: boolean
  onPress: (checked: boolean) => void
  disabled?: boolean
  size?: number
  borderRadius?: number
  borderWidth?: number
  checkedColor?: string
  checkedBorderColor?: string
  uncheckedColor?: string
  uncheckedBorderColor?: string
  checkmarkColor?: string
  checkmarkSize?: number
  hitSlop?: number
  pressScale?: number
  styles?: Partial<Record<'container' | 'checkbox' | 'checkmark', StyleProp<ViewStyle>>>
  testID?: string
  accessibilityLabel?: string
  accessibilityHint?: string
}

export function CheckBox({
  checked,
  onPress,
  disabled = false,
  size = 24,
  borderRadius = semanticRadius.RADIUS_SMALL,
  borderWidth = 1,
  checkedColor = theme.colors.ICON_BRAND,
  checkedBorderColor = theme.colors.BORDER_BRAND,
  uncheckedColor = theme.colors.BG_ELEVATED,
  uncheckedBorderColor = theme.colors.BORDER_DEFAULT,
  checkmarkColor = theme.colors.ICON_INVERSE,
  checkmarkSize = 20,
  hitSlop = 10,
  pressScale = 0.85,
  styles: overrides = {},
  ...rest
}: Props) {
  const [scale] = useState(() => new Animated.Value(1))
  const springTo = (toValue: number) =>
    Animated.spring(scale, { toValue, tension: 300, friction: 10, useNativeDriver: !inBrowser }).start()

  const box = {
    width: size,
    height: size,
    borderRadius,
    borderWidth,
    backgroundColor: checked ? checkedColor : uncheckedColor,
    borderColor: checked ? checkedBorderColor : uncheckedBorderColor,
    opacity: disabled ? 0.6 : 1,
    transform: [{ scale }],
  }
  return (
    <Touchable
      {...rest}
      role="checkbox"
      aria-checked={checked}
      disabled={disabled}
      activeOpacity={1}
      hitSlop={hitSlop}
      onPressIn={() => springTo(pressScale)}
      onPressOut={() => springTo(1)}
      onPress={() => onPress(!checked)}
      style={overrides.container}
    >
      <Animated.View style={[styles.centred, box, overrides.checkbox]}>
        {checked && (
          <View style={[styles.centred, overrides.checkmark]}>
            <Icon name="checkmark" size={checkmarkSize} color={checkmarkColor} />
          </View>
        )}
      </Animated.View>
    </Touchable>
  )
}

const styles = StyleSheet.create({ centred: { alignItems: 'center', justifyContent: 'center' } })
