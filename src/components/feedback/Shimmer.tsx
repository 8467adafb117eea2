import { StyleSheet, View, type DimensionValue } from 'react-native'
import { semanticRadius } from '../../theme/semanticRadius'
import { theme } from '../../theme/theme'
import { Gradient } from '../gradients/Gradient'
import { Sweeping, useSweep } from './Sweeping'

type Props = { width?: DimensionValue; height: number; radius?: number; color?: string }

const SHINE = ['rgba(255, 255, 255, 0)', 'rgba(255, 255, 255, 0.7)', 'rgba(255, 255, 255, 0)'] as const

/** A shimmering placeholder for content that is loading. */
export function Shimmer({
  width = '100%',
  height,
  radius = semanticRadius.RADIUS_SMALL,
  color = theme.colors.BG_SUBTLE,
}: Props) {
  const sweep = useSweep(1200)
  return (
    <View aria-hidden style={[styles.block, { width, height, borderRadius: radius, backgroundColor: color }]}>
      <Sweeping sweep={sweep} style={styles.fill}>
        <Gradient colors={SHINE} start={{ x: 0, y: 0.5 }} end={{ x: 1, y: 0.5 }} style={styles.fill} />
      </Sweeping>
    </View>
  )
}

const styles = StyleSheet.create({ block: { overflow: 'hidden' }, fill: { flex: 1 } })
