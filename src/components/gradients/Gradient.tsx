import { LinearGradient } from 'expo-linear-gradient'
import type { ViewProps } from 'react-native'
import { gradientLine, type GradientShape } from './gradientLine'
import { useAspect } from './useAspect'

export function Gradient({ angle, angleCenter, start, end, onLayout, ...rest }: ViewProps & GradientShape) {
  const line = { angle, angleCenter, start, end }
  // The library scales start and end points by itself.
  const [aspect, measure] = useAspect({ angle }, onLayout)
  return <LinearGradient {...rest} {...gradientLine(line, aspect)} onLayout={measure} />
}
