import font from '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/MaterialIcons.ttf'
import createIconSet from '@expo/vector-icons/createIconSet'
import type { ComponentProps } from 'react'
import { theme } from '../../theme/theme'

// Only the signs in use, with their numbers from the package's `glyphmaps/MaterialIcons.json`: all of it weighs 45 KB.
const MaterialIcons = createIconSet({ 'location-off': 57543 }, 'material', font)

type Props = ComponentProps<typeof MaterialIcons>
export type MaterialIconName = Props['name']

/** For the few signs that `Icon` lacks. A file of its own, so that only its users load the second font. */
export function MaterialIcon(props: Props) {
  return <MaterialIcons aria-hidden size={24} color={theme.colors.ICON_PRIMARY} {...props} />
}
