import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { MarkedText } from '../../../components/text/MarkedText'
import { theme } from '../../../theme/theme'

/** A heading, a line about the reward with its amounts in square brackets, and rows. */
export function ClassicBlock({ title, subtitle, children }: PropsWithChildren<{ title: string; subtitle: string }>) {
  return (
    <View style={styles.block}>
      <View style={styles.header}>
        <CustomText role="heading" style={styles.title}>
          {title}
        </CustomText>
        <CustomText style={styles.subtitle}>
          <MarkedText text={subtitle} />
        </CustomText>
      </View>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { gap: 12, marginBottom: 28 },
  header: { gap: 4, paddingHorizontal: 4 },
  title: { ...theme.textStyles.HEADING_SM, color: theme.colors.TEXT_PRIMARY },
  subtitle: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY },
})
