import { StyleSheet, type TextProps } from 'react-native'
import { settings } from '../../../api/settings'
import { CustomText } from '../../../components/text/CustomText'
import { LinkText } from '../../../components/text/LinkText'
import { PurpleText } from '../../../components/text/PurpleText'
import { openOutside } from '../../../native/openInApp'
import { theme } from '../../../theme/theme'
import type { Prose } from './prose'

type Props = Pick<TextProps, 'style' | 'numberOfLines'> & {
  prose: Prose
  /** By default a link opens in the system browser. */
  onOpenLink?: (address: string) => void
}

export function ProseText({ prose, onOpenLink = openOutside, style, numberOfLines }: Props) {
  return (
    <CustomText numberOfLines={numberOfLines} style={[styles.text, style]}>
      {[prose].flat().map((piece, index) => {
        if (typeof piece === 'string') return piece
        if ('amount' in piece) return <PurpleText key={index}>{piece.amount}</PurpleText>
        return (
          <LinkText key={index} onPress={() => onOpenLink(settings[piece.to])} style={styles.link}>
            {piece.label}
          </LinkText>
        )
      })}
    </CustomText>
  )
}

const styles = StyleSheet.create({
  text: { ...theme.textStyles.BODY_MD, color: theme.DARK_GREY },
  link: { textDecorationLine: 'underline' },
})
