import { useState, type ReactNode } from 'react'
import { StyleSheet, View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native'
import { theme } from '../../theme/theme'
import { CustomText } from '../text/CustomText'

type Props = {
  title?: string
  /** For a section inside a titled one: without `headerRight`, it renders its rows alone. */
  hideTitle?: boolean
  /** Rendered right after the title. */
  headerRight?: ReactNode
  subtitle?: ReactNode
  /** Between the header and the body. */
  spacing?: number
  /** For the gap between the body's rows. */
  childrenStyle?: StyleProp<ViewStyle>
  /** For children that may render nothing: while all are empty, the section has no header and takes no space. */
  hideWhenEmpty?: boolean
  children?: ReactNode
}

/** A titled block of a long page. */
export function Section(props: Props) {
  const { title, hideTitle, headerRight, subtitle, spacing = 12, childrenStyle, hideWhenEmpty, children } = props
  const [isEmpty, setIsEmpty] = useState(false)

  function measureBody({ nativeEvent: { layout } }: LayoutChangeEvent) {
    // On a covered page everything measures 0 by 0.
    if (layout.width > 0) setIsEmpty(layout.height === 0)
  }

  if (hideTitle && !headerRight) return <View style={childrenStyle}>{children}</View>
  return (
    <View style={!isEmpty && styles.section}>
      <View style={[styles.header, { marginBottom: spacing }, isEmpty && styles.hidden]}>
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
      <View style={childrenStyle} onLayout={hideWhenEmpty ? measureBody : undefined}>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { marginBottom: 25 },
  header: { paddingLeft: 5, gap: 4 },
  hidden: { display: 'none' },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_BLACK },
  subtitle: { ...theme.textStyles.BODY_SM, color: theme.ZUVI_BLACK },
})
