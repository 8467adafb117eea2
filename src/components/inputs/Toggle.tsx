import { Switch } from 'react-native'
import { semanticColors } from '../../theme/semanticColors'

type Props = {
  label: string
  value: boolean
  onValueChange: (value: boolean) => void
  disabled?: boolean
  /** The track's colour while the switch is on. */
  onColor?: string
}

// The browser's switch has a colour of its own for the thumb while it is on.
const THUMB = { thumbColor: semanticColors.GRAY_0, activeThumbColor: semanticColors.GRAY_0 }

/** An on-off switch. `label` is its accessibility label and is not displayed. */
export function Toggle({ label, onColor = semanticColors.PURPLE_1000, ...rest }: Props) {
  return (
    <Switch aria-label={label} trackColor={{ false: semanticColors.GRAY_200, true: onColor }} {...THUMB} {...rest} />
  )
}
