import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { GradientFader } from './GradientFader'

export type BottomFadeProps = PropsWithChildren<{
  isOn: boolean
  /** The background colour, as "#RRGGBB". Omit it if the background is not one colour. */
  groundColor?: string
}>

const SHADOW = ['#1D004F00', '#1D004F1F'] as const

/**
 * Fades out the lower edge of its children, leaving a clear strip for the "more below" chevron.
 * Phones have no mask, so it paints the background colour, or else a shadow.
 */
export function BottomFade({ isOn, groundColor, children }: BottomFadeProps) {
  const fade = groundColor
    ? { height: 44, colors: [`${groundColor}00`, groundColor] as const, gradientEnd: { x: 0.5, y: 0.7 } }
    : { height: 16, colors: SHADOW, gradientEnd: { x: 0.5, y: 1 } }
  return (
    <View style={styles.fill}>
      {children}
      {isOn && <GradientFader {...fade} />}
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
