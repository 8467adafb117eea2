import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { semanticRadius } from '../../../theme/semanticRadius'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

export function Card({ title, children }: PropsWithChildren<{ title: string }>) {
  return (
    <View style={styles.card}>
      <CustomText role="heading" style={styles.title}>
        {title}
      </CustomText>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: semanticSpacing.SPACER_3,
    padding: semanticSpacing.SPACER_4,
    borderRadius: semanticRadius.RADIUS_MEDIUM,
    backgroundColor: 'rgba(255, 255, 255, 0.9)',
  },
  title: { ...theme.textStyles.BODY_LG_STRONG, fontSize: 18, color: theme.ZUVI_BLACK },
})
