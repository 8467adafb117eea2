import { Animated, StyleSheet, View } from 'react-native'
import { useLoop } from '../../hooks/useLoop'
import { theme } from '../../theme/theme'

const CYCLE_MS = 1200
/** The moment of the cycle at which each dot is largest. */
const PEAKS = [0.3, 0.5, 0.7]

/** A loading indicator of three dots. */
export function PulsingDots() {
  const progress = useLoop(CYCLE_MS)
  return (
    <View accessible role="progressbar" aria-label="Loading" style={styles.row}>
      {PEAKS.map((peak) => {
        const inputRange = [peak - 0.3, peak, peak + 0.3]
        const scale = progress.interpolate({ inputRange, outputRange: [0.5, 1, 0.5], extrapolate: 'clamp' })
        return <Animated.View key={peak} style={[styles.dot, { transform: [{ scale }] }]} />
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  dot: { width: 16, height: 16, borderRadius: 8, backgroundColor: theme.ZUVI_PURPLE },
})
