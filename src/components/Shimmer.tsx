import { useEffect } from 'react'
import { StyleSheet, View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated'
import { semanticColors } from '../theme/semanticColors'
import { semanticRadius } from '../theme/semanticRadius'
import { Gradient } from './Gradient'

type Props = { width?: DimensionValue; height: number; radius?: number; color?: string; style?: StyleProp<ViewStyle> }

const SHINE = ['rgba(255, 255, 255, 0)', 'rgba(255, 255, 255, 0.7)', 'rgba(255, 255, 255, 0)'] as const

/** A block with a passing shine that holds the place of what is loading. */
export function Shimmer({
  width = '100%',
  height,
  radius = semanticRadius.RADIUS_SMALL,
  color = semanticColors.BG_SUBTLE,
  style,
}: Props) {
  const shift = useSharedValue(-100)
  useEffect(() => {
    shift.set(withRepeat(withTiming(100, { duration: 1200, easing: Easing.linear }), -1))
  }, [shift])
  const passing = useAnimatedStyle(() => ({ transform: [{ translateX: `${shift.get()}%` }] }), [shift])

  return (
    <View aria-hidden style={[styles.block, { width, height, borderRadius: radius, backgroundColor: color }, style]}>
      <Animated.View style={[styles.fill, passing]}>
        <Gradient colors={SHINE} start={{ x: 0, y: 0.5 }} end={{ x: 1, y: 0.5 }} style={styles.fill} />
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({ block: { overflow: 'hidden' }, fill: { flex: 1 } })
