import type { PropsWithChildren } from 'react'
import { StyleSheet, type StyleProp, type TextStyle } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { CustomText } from './CustomText'
import { LinkText } from './LinkText'

/** What the user agrees to with the button below. */
export function SmallPrint({ children, style }: PropsWithChildren<{ style?: StyleProp<TextStyle> }>) {
  return <CustomText style={[styles.text, style]}>{children}</CustomText>
}

export function SmallPrintLink({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <LinkText style={styles.link} onPress={onPress}>
      {title}
    </LinkText>
  )
}

const styles = StyleSheet.create({
  text: {
    ...theme.textStyles.BODY_SM,
    color: theme.colors.TEXT_SECONDARY,
    textAlign: 'center',
    marginBottom: semanticSpacing.SPACER_2,
  },
  link: { textDecorationLine: 'underline' },
})
