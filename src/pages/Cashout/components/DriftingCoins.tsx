import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet } from 'react-native'
import { useReducedMotion } from 'react-native-reanimated'
import { Picture } from '../../../components/pictures/Picture'
import { inBrowser } from '../../../utils/platform'

const DURATION_MS = 2400

// In the upper part and along the edges, clear of the text.
const COINS = [
  { name: 'coin', left: '6%', top: '9%', size: 44, tilt: -18 },
  { name: 'coinPurple', left: '34%', top: '5%', size: 26, tilt: 12 },
  { name: 'coin', left: '62%', top: '8%', size: 32, tilt: 24 },
  { name: 'coinPurple', left: '85%', top: '14%', size: 42, tilt: -10 },
  { name: 'coinPurple', left: '3%', top: '33%', size: 30, tilt: 20 },
  { name: 'coin', left: '89%', top: '36%', size: 28, tilt: -24 },
] as const

/** Coins that sink in from above and come to rest; the larger, the further they move. Still under "reduce motion". */
export function DriftingCoins() {
  const isCalm = useReducedMotion()
  const [lift] = useState(() => new Animated.Value(isCalm ? 0 : 1))
  useEffect(() => {
    if (isCalm) return
    const easing = Easing.out(Easing.cubic)
    const drift = Animated.timing(lift, { toValue: 0, duration: DURATION_MS, easing, useNativeDriver: !inBrowser })
    drift.start()
    return drift.stop
  }, [lift, isCalm])

  return COINS.map(({ left, top, ...coin }) => (
    <Animated.View
      key={left}
      style={[styles.coin, { left, top, transform: [{ translateY: Animated.multiply(lift, -4 * coin.size) }] }]}
    >
      <Picture {...coin} />
    </Animated.View>
  ))
}

const styles = StyleSheet.create({ coin: { position: 'absolute', opacity: 0.7 } })
