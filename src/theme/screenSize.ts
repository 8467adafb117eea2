import { Dimensions } from 'react-native'

function readScreen() {
  const { width, height, scale } = Dimensions.get('window')
  return { isSmall: Math.max(width, height) <= 667 || Math.min(width, height) <= 375, isDense: scale >= 2.5 }
}

/** The first value is for a small screen of low density, the second for every other. */
export function getAdjustedMetricBasedOnScreenSize<Metric extends number | `${number}%`>(small: Metric, large: Metric) {
  const { isSmall, isDense } = readScreen()
  return isSmall && !isDense ? small : large
}

export function getAdjustedHeaderHeight(hasProgressBar: boolean): number {
  if (hasProgressBar) return getAdjustedMetricBasedOnScreenSize(140, 168)
  const { isSmall, isDense } = readScreen()
  if (!isSmall) return 100
  return isDense ? 85 : 80
}

export const getAdjustedHeaderTopPadding = (): number => getAdjustedMetricBasedOnScreenSize(16, 48)
