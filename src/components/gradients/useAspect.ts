import { useState } from 'react'
import type { LayoutChangeEvent, ViewProps } from 'react-native'
import { isSlanted, type GradientShape } from './gradientLine'

/** The width of a gradient's box over its height, and the `onLayout` that measures it where it matters. */
export function useAspect(shape: Omit<GradientShape, 'colors'>, onLayout: ViewProps['onLayout']) {
  const [aspect, setAspect] = useState(1)

  function measure(event: LayoutChangeEvent) {
    const { width, height } = event.nativeEvent.layout
    // A covered page measures nothing; it keeps its look for when it returns.
    if (width > 0 && height > 0) setAspect(width / height)
    onLayout?.(event)
  }

  return [aspect, isSlanted(shape) ? measure : onLayout] as const
}
