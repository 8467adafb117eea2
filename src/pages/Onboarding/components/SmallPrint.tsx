import type { PropsWithChildren } from 'react'
import { StyleSheet } from 'react-native'
import { CustomText } from '../../../components/CustomText'
import { LinkText } from '../../../components/LinkText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

/** What the user agrees to with the button below. */
export function SmallPrint({ children }: PropsWithChildren) {
  return <CustomText style={styles.text}>{children}</CustomText>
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
