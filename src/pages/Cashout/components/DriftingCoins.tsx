import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withRepeat,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { Picture } from '../../../components/pictures/Picture'

const DURATION_MS = 7000

// Clear of the text in the middle and of the buttons.
const COINS = [
  { name: 'coin', left: '7%', top: '11%', size: 60, tilt: -18 },
  { name: 'coinPurple', left: '38%', top: '7%', size: 34, tilt: 12 },
  { name: 'coin', left: '66%', top: '10%', size: 44, tilt: 24 },
  { name: 'coinPurple', left: '83%', top: '21%', size: 52, tilt: -10 },
  { name: 'coinPurple', left: '13%', top: '24%', size: 36, tilt: 20 },
  { name: 'coin', left: '46%', top: '17%', size: 64, tilt: -8 },
  { name: 'coin', left: '84%', top: '64%', size: 36, tilt: -24 },
  { name: 'coinPurple', left: '5%', top: '67%', size: 46, tilt: 16 },
  { name: 'coin', left: '40%', top: '70%', size: 30, tilt: 10 },
] as const

/** Coins that float up and down for as long as the page shows. Still under "reduce motion". */
export function DriftingCoins() {
  const isCalm = useReducedMotion()
  const time = useSharedValue(0)
  useEffect(() => {
    if (isCalm) return
    time.set(withRepeat(withTiming(1, { duration: DURATION_MS, easing: Easing.linear }), -1))
    return () => cancelAnimation(time)
  }, [time, isCalm])
  return COINS.map((coin, place) => <Coin key={coin.left} {...coin} time={time} delay={place / COINS.length} />)
}

type CoinProps = (typeof COINS)[number] & { time: SharedValue<number>; delay: number }

function Coin({ left, top, time, delay, ...coin }: CoinProps) {
  const { size } = coin
  const floating = useAnimatedStyle(() => {
    const height = Math.sin(2 * Math.PI * (time.get() - delay))
    return { transform: [{ translateY: (height * size) / 3 }] }
  }, [time, delay, size])
  return (
    <Animated.View style={[styles.coin, { left, top }, floating]}>
      <Picture {...coin} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({ coin: { position: 'absolute', opacity: 0.7 } })
