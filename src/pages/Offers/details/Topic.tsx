import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

/** A titled block of a game's details page. */
export function Topic({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={topicStyles.topic}>
      <CustomText role="heading" style={topicStyles.title}>
        {title}
      </CustomText>
      {children}
    </View>
  )
}

const { colors, textStyles } = theme

export const topicStyles = StyleSheet.create({
  topic: { gap: 8 },
  title: { ...textStyles.BODY_MD_STRONG, color: colors.TEXT_PRIMARY },
  text: { ...textStyles.BODY_SM, color: theme.DARK_GREY },
  link: { color: colors.TEXT_BRAND, textDecorationLine: 'underline' },
})
