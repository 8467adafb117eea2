import { Switch } from 'react-native'
import { theme } from '../../theme/theme'

type Props = {
  label: string
  value: boolean
  onValueChange: (value: boolean) => void
  disabled?: boolean
  /** The track's colour while the switch is on. */
  onColor?: string
}

// The browser's switch has a colour of its own for the thumb while it is on.
const THUMB = { thumbColor: theme.colors.GRAY_0, activeThumbColor: theme.colors.GRAY_0 }

/** An on-off switch. `label` is its accessibility label and is not displayed. */
export function Toggle({ label, onColor = theme.colors.PURPLE_1000, ...rest }: Props) {
  const trackColor = { false: theme.colors.GRAY_200, true: onColor }
  // A phone's switch drops `aria-label`.
  return <Switch accessibilityLabel={label} trackColor={trackColor} {...THUMB} {...rest} />
}
