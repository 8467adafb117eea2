import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'
import { CustomText } from './CustomText'

type Props = { picture?: ReactNode; title: string; text?: ReactNode; hasDivider?: boolean }

/** The centred top of a page that presents a feature, with a line under it. */
export function PageIntro({ picture, title, text, hasDivider = true }: Props) {
  return (
    <View style={styles.intro}>
      {picture}
      <CustomText role="heading" style={styles.title}>
        {title}
      </CustomText>
      {!!text && <CustomText style={styles.text}>{text}</CustomText>}
      <View style={hasDivider ? [sharedStyles.sectionDivider, styles.divider] : styles.gap} />
    </View>
  )
}

const { SPACER_2, SPACER_4, SPACER_5, SPACER_6 } = semanticSpacing

const styles = StyleSheet.create({
  intro: { alignItems: 'center' },
  title: {
    ...theme.textStyles.HEADING_MD,
    maxWidth: '100%',
    marginTop: SPACER_4,
    color: theme.colors.TEXT_PRIMARY,
    textAlign: 'center',
  },
  text: {
    ...theme.textStyles.BODY_LG,
    maxWidth: 320,
    marginTop: SPACER_2,
    color: theme.colors.TEXT_SECONDARY,
    textAlign: 'center',
  },
  gap: { height: SPACER_6 },
  divider: { alignSelf: 'stretch', marginVertical: SPACER_5 },
})
