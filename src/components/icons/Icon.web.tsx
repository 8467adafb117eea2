// The library's component renders nothing until its font has loaded, and then re-renders every icon. A browser swaps
// the font in by itself.
import font from '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/Ionicons.ttf'
import glyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/Ionicons.json'
import { Asset } from 'expo-asset'
import { StyleSheet } from 'react-native'
import { theme } from '../../theme/theme'
import { CustomText } from '../text/CustomText'
import type { IconProps } from './Icon'

document.fonts.add(new FontFace('ionicons', `url("${Asset.fromModule(font).uri}")`, { display: 'block' }))

export function Icon({ name, size = 24, color = theme.colors.ICON_PRIMARY, style, ...rest }: IconProps) {
  return (
    <CustomText aria-hidden {...rest} style={[{ fontSize: size, color }, style, styles.glyph]}>
      {name in glyphs ? String.fromCodePoint(glyphs[name]) : '?'}
    </CustomText>
  )
}

const styles = StyleSheet.create({
  glyph: { fontFamily: 'ionicons', fontWeight: 'normal', fontStyle: 'normal', userSelect: 'none' },
})
