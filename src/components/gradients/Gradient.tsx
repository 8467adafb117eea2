import { LinearGradient } from 'expo-linear-gradient'
import type { ViewProps } from 'react-native'
import { gradientLine, type GradientShape } from './gradientLine'

export function Gradient({ angle, angleCenter, start, end, ...rest }: ViewProps & GradientShape) {
  return <LinearGradient {...rest} {...gradientLine({ angle, angleCenter, start, end })} />
}
