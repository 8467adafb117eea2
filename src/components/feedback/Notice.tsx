import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { CustomText } from '../text/CustomText'
import { Disc } from '../pictures/Disc'
import { Page } from '../layout/Page'
import type { PictureName } from '../pictures/pictures'

type Props = { picture: PictureName; title: string; message: string; footer?: ReactNode }

/** A page with only a short, centred message. */
export function Notice({ picture, title, message, footer }: Props) {
  return (
    <Page footer={footer} contentStyle={styles.content}>
      <Disc name={picture} size={132} style={styles.picture} />
      <CustomText role="heading" style={styles.title}>
        {title}
      </CustomText>
      <CustomText style={styles.message}>{message}</CustomText>
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', justifyContent: 'center', gap: semanticSpacing.SPACER_2 },
  picture: { marginBottom: semanticSpacing.SPACER_4 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  message: { ...theme.textStyles.BODY_LG, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
})
