import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props = { title: string; subtitle?: string; children?: ReactNode }

export const ROW_GAP = semanticSpacing.SPACER_2

/** A heading and the cards under it. */
export function ListSection({ title, subtitle, children }: Props) {
  return (
    <Group role="region" aria-label={title} style={styles.section}>
      <View style={styles.header}>
        <CustomText role="heading" style={styles.title}>
          {title}
        </CustomText>
        {!!subtitle && <CustomText style={styles.subtitle}>{subtitle}</CustomText>}
      </View>
      {children}
    </Group>
  )
}

const { SPACER_1, SPACER_6 } = semanticSpacing

const styles = StyleSheet.create({
  section: { marginTop: SPACER_6, gap: ROW_GAP },
  header: { paddingHorizontal: SPACER_1, marginBottom: 2 },
  title: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
  subtitle: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY },
})
