import { StyleSheet, type TouchableOpacityProps } from 'react-native'
import { theme } from '../../theme/theme'
import { Gradient } from '../gradients/Gradient'
import { Icon } from '../icons/Icon'
import { Touchable } from './Touchable'

const SIZE = 62
const APP_ICON_PURPLE = ['#9D6BFF', theme.ZUVI_PURPLE, '#4314A0'] as const

export function CameraButton(props: TouchableOpacityProps) {
  return (
    <Touchable aria-label="Scan a receipt" activeOpacity={0.7} {...props}>
      <Gradient colors={APP_ICON_PURPLE} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.disc}>
        <Icon name="camera-outline" size={30} color="white" />
      </Gradient>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  disc: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 6px 12px rgba(66, 20, 160, 0.28)',
  },
})
