import { View, type ViewProps, type ViewStyle } from 'react-native'
import { cssGradient, type GradientShape } from './gradientLine'
import { useAspect } from './useAspect'

/** The library's web implementation ignores the gradient's start and end points. */
export function Gradient(props: ViewProps & GradientShape) {
  const { colors, locations, angle, angleCenter, start, end, style, onLayout, ...rest } = props
  const shape = { colors, locations, angle, angleCenter, start, end }
  const [aspect, measure] = useAspect(shape, onLayout)
  const paint: ViewStyle & { backgroundImage: string } = { backgroundImage: cssGradient(shape, aspect, 1) }
  return <View {...rest} style={[style, paint]} onLayout={measure} />
}
