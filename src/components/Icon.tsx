import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'
import { theme } from '../theme/theme'

type Props = ComponentProps<typeof Ionicons>
export type IconName = Props['name']

/** A small sign of the Ionicons font. Screen readers skip it: the control around it carries the name. */
export function Icon(props: Props) {
  return <Ionicons aria-hidden size={24} color={theme.colors.ICON_PRIMARY} {...props} />
}
