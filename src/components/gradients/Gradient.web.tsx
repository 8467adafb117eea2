import { useState } from 'react'
import { View, type LayoutChangeEvent, type ViewProps, type ViewStyle } from 'react-native'
import { cssGradient, isSlanted, type GradientShape } from './gradientLine'

/** The library's own browser side ignores where a gradient starts and ends. */
export function Gradient(props: ViewProps & GradientShape) {
  const { colors, locations, angle, angleCenter, start, end, style, onLayout, ...rest } = props
  const shape = { colors, locations, angle, angleCenter, start, end }
  const [aspect, setAspect] = useState(1)
  const paint: ViewStyle & { backgroundImage: string } = { backgroundImage: cssGradient(shape, aspect, 1) }

  function measure(event: LayoutChangeEvent) {
    const { width, height } = event.nativeEvent.layout
    // A covered page measures nothing; it keeps its look for when it returns.
    if (width > 0 && height > 0) setAspect(width / height)
    onLayout?.(event)
  }

  return <View {...rest} style={[style, paint]} onLayout={isSlanted(shape) ? measure : onLayout} />
}
