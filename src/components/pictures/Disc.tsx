import type { ReactNode } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { theme } from '../../theme/theme'
import { Gradient } from '../gradients/Gradient'
import { StatusBadge, type BadgeStatus } from '../icons/StatusBadge'
import { Picture } from './Picture'
import type { PictureName } from './pictures'

type Props = {
  name?: PictureName
  size?: number
  badge?: BadgeStatus
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** An object, or a digit or emoji as `children`, on a pale disc. */
export function Disc({ name, size = 80, badge, children, style }: Props) {
  return (
    <Gradient
      colors={theme.LIGHT_GRADIENT_COLOR}
      angle={theme.GRADIENT_ANGLE}
      style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }, style]}
    >
      {name && <Picture name={name} size={Math.round(size * 0.62)} />}
      {children}
      {badge && <StatusBadge status={badge} on={size} />}
    </Gradient>
  )
}

const styles = StyleSheet.create({ disc: { alignItems: 'center', justifyContent: 'center' } })
