import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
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
    <View style={[{ width: size, height: size }, style]}>
      <Gradient
        colors={theme.LIGHT_GRADIENT_COLOR}
        angle={theme.GRADIENT_ANGLE}
        style={[styles.disc, { borderRadius: size / 2 }]}
      >
        {name && <Picture name={name} size={Math.round(size * 0.62)} />}
        {children}
      </Gradient>
      {/* An iPhone cuts off whatever reaches beyond a gradient's corners. */}
      {badge && <StatusBadge status={badge} on={size} />}
    </View>
  )
}

const styles = StyleSheet.create({ disc: { flex: 1, alignItems: 'center', justifyContent: 'center' } })
