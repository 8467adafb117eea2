import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ComponentProps } from 'react'
import { theme } from '../theme/theme'

type Props = ComponentProps<typeof MaterialIcons>
export type MaterialIconName = Props['name']

/** For the few signs that `Icon` lacks. A file of its own, so that only its users load the second font. */
export function MaterialIcon(props: Props) {
  return <MaterialIcons aria-hidden size={24} color={theme.colors.ICON_PRIMARY} {...props} />
}
