import { theme } from '../../theme/theme'
import type { SliderProps } from './Slider'

export function Slider({ label, onChange, ...range }: SliderProps) {
  return (
    <input
      type="range"
      aria-label={label}
      {...range}
      onChange={(event) => onChange(event.target.valueAsNumber)}
      style={{ accentColor: theme.ZUVI_PURPLE, width: '100%', height: 40, margin: 0 }}
    />
  )
}
