import { StyleSheet } from 'react-native'
import { LinkText } from '../../../components/text/LinkText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

/** A link on a line of its own, to a page outside the app. */
export function LinkRow({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <LinkText onPress={onPress} style={styles.link}>
      {title} ↗
    </LinkText>
  )
}

const styles = StyleSheet.create({
  link: { ...theme.textStyles.BODY_LG_STRONG, paddingVertical: semanticSpacing.SPACER_2, textAlign: 'center' },
})
