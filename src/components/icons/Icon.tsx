import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'
import { theme } from '../../theme/theme'

export type IconProps = ComponentProps<typeof Ionicons>
export type IconName = IconProps['name']

/** An Ionicons icon. Hidden from screen readers: the surrounding control has the label. */
export function Icon(props: IconProps) {
  return <Ionicons aria-hidden size={24} color={theme.colors.ICON_PRIMARY} {...props} />
}
