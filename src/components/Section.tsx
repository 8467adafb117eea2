import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { theme } from '../theme/theme'
import { CustomText } from './CustomText'

type Props = {
  title?: string
  /** The header row stays, with `headerRight` in it. */
  hideTitle?: boolean
  /** Stands right after the title. */
  headerRight?: ReactNode
  subtitle?: ReactNode
  /** Between the header and the body. */
  spacing?: number
  /** For the gap between the body's rows. */
  childrenStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A titled block of a long page. */
export function Section({ title, hideTitle, headerRight, subtitle, spacing = 12, childrenStyle, children }: Props) {
  return (
    <View style={styles.section}>
      <View style={[styles.header, { marginBottom: spacing }]}>
        <View style={styles.titleRow}>
          {!hideTitle && !!title && (
            <CustomText role="heading" style={styles.title}>
              {title}
            </CustomText>
          )}
          {headerRight}
        </View>
        {!!subtitle && <CustomText style={styles.subtitle}>{subtitle}</CustomText>}
      </View>
      <View style={childrenStyle}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { marginBottom: 25 },
  header: { paddingLeft: 5, gap: 4 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_BLACK },
  subtitle: { ...theme.textStyles.BODY_SM, color: theme.ZUVI_BLACK },
})
