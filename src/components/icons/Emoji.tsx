import { StyleSheet, type TextProps } from 'react-native'
import { useOnDemand } from '../../hooks/useOnDemand'
import { theme } from '../../theme/theme'
import { onDemand } from '../../utils/onDemand'
import { CustomText } from '../text/CustomText'

const AS_WIDE_AS_AN_EMOJI = '\u2003'

// Large, so it is loaded when the first emoji is rendered.
const table = onDemand(() => import('./emoji.gen'))

/** An emoji by its short name, such as "tada"; nothing for an unknown one. Where the emoji is fixed, just write it. */
export function Emoji({ name, size, style, ...rest }: Omit<TextProps, 'children'> & { name: string; size?: number }) {
  const { module } = useOnDemand(table)
  return (
    <CustomText
      {...rest}
      style={[styles.emoji, size !== undefined && { fontSize: size, lineHeight: Math.round(size * 1.25) }, style]}
    >
      {module ? module.EMOJI.get(name) : AS_WIDE_AS_AN_EMOJI}
    </CustomText>
  )
}

const styles = StyleSheet.create({ emoji: { fontFamily: theme.FONT_FAMILY } })
