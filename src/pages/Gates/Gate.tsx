import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Gradient } from '../../components/gradients/Gradient'
import { Picture } from '../../components/pictures/Picture'
import { CustomText } from '../../components/text/CustomText'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'

const BACKGROUND = ['#937CDD', '#DFD6FF', '#F2DBD6'] as const
const LOGO_FROM_TOP = 0.23

type Props = { heading: string; message: string; children?: ReactNode }

/** A page that replaces the whole app. */
export function Gate({ heading, message, children }: Props) {
  const { height } = useWindowDimensions()
  return (
    <Gradient colors={BACKGROUND} style={[sharedStyles.container, styles.gate]}>
      <View style={styles.space}>
        {/* Shrinks on a small phone, where the logo would touch the heading. */}
        <View style={{ height: height * LOGO_FROM_TOP, flexShrink: 1 }} />
        <Picture name="squareLogo" size={100} label="Zuvi" style={styles.logo} />
      </View>
      <CustomText role="heading" style={sharedStyles.headerText}>
        {heading}
      </CustomText>
      <CustomText style={[sharedStyles.messageText, styles.message]}>{message}</CustomText>
      {children}
      <View style={styles.space} />
    </Gradient>
  )
}

const styles = StyleSheet.create({
  gate: { alignItems: 'center', paddingVertical: 0 },
  space: { flex: 1 },
  logo: { marginBottom: semanticSpacing.SPACER_6 },
  message: { color: theme.ZUVI_BLACK, textAlign: 'center', lineHeight: 20 },
})
