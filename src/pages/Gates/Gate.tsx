import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../components/CustomText'
import { Gradient } from '../../components/Gradient'
import { Picture } from '../../components/Picture'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'

const BACKGROUND = ['#937CDD', '#DFD6FF', '#F2DBD6'] as const

type Props = { heading: string; message: string; children?: ReactNode }

/** A page that stands in place of the whole app. */
export function Gate({ heading, message, children }: Props) {
  return (
    <Gradient colors={BACKGROUND} style={[sharedStyles.container, styles.gate]}>
      <View style={styles.logo}>
        <Picture name="squareLogo" size={100} label="Zuvi" />
      </View>
      <CustomText role="heading" style={sharedStyles.headerText}>
        {heading}
      </CustomText>
      <CustomText style={[sharedStyles.messageText, styles.message]}>{message}</CustomText>
      {children}
    </Gradient>
  )
}

const styles = StyleSheet.create({
  gate: { alignItems: 'center', justifyContent: 'center' },
  logo: { position: 'absolute', top: '23%' },
  message: { color: theme.ZUVI_BLACK, textAlign: 'center', lineHeight: 20 },
})
