import font from '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/MaterialIcons.ttf'
import createIconSet from '@expo/vector-icons/createIconSet'
import type { ComponentProps } from 'react'
import { theme } from '../../theme/theme'

// Only the icons in use, with their code points from the package's `glyphmaps/MaterialIcons.json`, which is 45 KB in
// full.
const MaterialIcons = createIconSet(
  {
    'location-off': 57543,
    star: 59448,
    favorite: 59517,
    eco: 59957,
    'water-drop': 59288,
    bolt: 59915,
    'emoji-events': 59939,
  },
  'material',
  font,
)

type Props = ComponentProps<typeof MaterialIcons>

/** For the few icons that `Icon` lacks. A separate file, so that only its importers load the second font. */
export function MaterialIcon(props: Props) {
  return <MaterialIcons aria-hidden size={24} color={theme.colors.ICON_PRIMARY} {...props} />
}
