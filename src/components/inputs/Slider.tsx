import NativeSlider from '@react-native-community/slider'
import { theme } from '../../theme/theme'

export type SliderProps = {
  /** The accessibility label; not displayed. */
  label: string
  min: number
  max: number
  step: number
  value: number
  onChange: (value: number) => void
}

export function Slider({ label, min, max, step, value, onChange }: SliderProps) {
  // The library rounds to multiples of the step counted from 0, so it is given step indexes only.
  const stepOf = (amount: number) => Math.round((amount - min) / step)
  return (
    <NativeSlider
      accessibilityLabel={label}
      minimumValue={0}
      maximumValue={stepOf(max)}
      step={1}
      value={stepOf(value)}
      onValueChange={(steps) => onChange(Number((min + steps * step).toFixed(2)))}
      minimumTrackTintColor={theme.ZUVI_PURPLE}
      thumbTintColor={theme.ZUVI_PURPLE}
      style={{ height: 40 }}
    />
  )
}
