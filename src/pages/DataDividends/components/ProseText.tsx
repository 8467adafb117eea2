import { StyleSheet, type StyleProp, type TextStyle } from 'react-native'
import { settings } from '../../../api/settings'
import { CustomText } from '../../../components/text/CustomText'
import { LinkText } from '../../../components/text/LinkText'
import { openOutside } from '../../../native/openInApp'
import { theme } from '../../../theme/theme'
import type { Prose } from '../explainerText'

export function ProseText({ prose, style }: { prose: Prose; style?: StyleProp<TextStyle> }) {
  return (
    <CustomText style={[styles.text, style]}>
      {[prose].flat().map((piece, index) =>
        typeof piece === 'string' ? (
          piece
        ) : (
          <LinkText key={index} onPress={() => openOutside(settings[piece.to])} style={styles.link}>
            {piece.label}
          </LinkText>
        ),
      )}
    </CustomText>
  )
}

const styles = StyleSheet.create({
  text: { ...theme.textStyles.BODY_MD, color: theme.DARK_GREY },
  link: { textDecorationLine: 'underline' },
})
