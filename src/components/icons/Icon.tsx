import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'
import { theme } from '../../theme/theme'

export type IconProps = ComponentProps<typeof Ionicons>
export type IconName = IconProps['name']

/** A small sign of the Ionicons font. Screen readers skip it: the control around it carries the name. */
export function Icon(props: IconProps) {
  return <Ionicons aria-hidden size={24} color={theme.colors.ICON_PRIMARY} {...props} />
}
