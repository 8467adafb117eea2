import { StyleSheet } from 'react-native'
import { Gradient } from './Gradient'
import type { GradientShape, Point } from './gradientLine'

type Props = { height?: number; colors?: GradientShape['colors']; gradientEnd?: Point; testID?: string }

const TO_WHITE = ['rgba(255, 255, 255, 0)', 'rgba(255, 255, 255, 1)'] as const

/** Fades out the bottom of its parent. Taps pass through it. */
export function GradientFader({ height = 150, colors = TO_WHITE, gradientEnd = { x: 0.5, y: 0.5 }, testID }: Props) {
  return <Gradient aria-hidden testID={testID} colors={colors} end={gradientEnd} style={[styles.fader, { height }]} />
}

const styles = StyleSheet.create({
  fader: { position: 'absolute', bottom: 0, left: 0, right: 0, pointerEvents: 'none' },
})
