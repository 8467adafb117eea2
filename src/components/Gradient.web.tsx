import { useState } from 'react'
import { View, type ViewProps, type ViewStyle } from 'react-native'
import { cssGradient, type GradientShape } from './gradientLine'

/** The library's own browser side ignores where a gradient starts and ends. */
export function Gradient(props: ViewProps & GradientShape) {
  const { colors, locations, angle, angleCenter, start, end, style, onLayout, ...rest } = props
  const [{ width, height }, setSize] = useState({ width: 1, height: 1 })
  const paint: ViewStyle & { backgroundImage: string } = {
    backgroundImage: cssGradient({ colors, locations, angle, angleCenter, start, end }, width, height),
  }
  return (
    <View
      {...rest}
      style={[style, paint]}
      onLayout={(event) => {
        // A covered page measures nothing; it keeps its look for when it returns.
        if (event.nativeEvent.layout.width > 0) setSize(event.nativeEvent.layout)
        onLayout?.(event)
      }}
    />
  )
}
