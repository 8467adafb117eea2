import type { ComponentProps, ReactElement, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { Disc } from '../pictures/Disc'
import type { PictureName } from '../pictures/pictures'
import { CustomText } from '../text/CustomText'
import { Page } from './Page'

export type MessagePageProps = Pick<ComponentProps<typeof Page>, 'header' | 'footer' | 'edges' | 'background'> & {
  /** An object by name, an `IconDisc`, or a picture of the page's own. */
  picture?: PictureName | ReactElement | null
  /** Behind the picture, and free to reach beyond it. */
  behindPicture?: ReactNode
  title: ReactNode
  message?: ReactNode
  /** Further content under the message. */
  children?: ReactNode
}

/** A page that says one thing: a picture, a title and a short message, centred. */
export function MessagePage({ picture, behindPicture, title, message, children, ...page }: MessagePageProps) {
  return (
    <Page {...page} contentStyle={styles.content}>
      {!!picture && (
        <View style={styles.picture}>
          {behindPicture}
          {typeof picture === 'string' ? <Disc name={picture} size={120} /> : picture}
        </View>
      )}
      <CustomText role="heading" style={styles.title}>
        {title}
      </CustomText>
      {!!message && <CustomText style={styles.message}>{message}</CustomText>}
      {children}
    </Page>
  )
}

const { SPACER_2, SPACER_3 } = semanticSpacing

const styles = StyleSheet.create({
  content: { alignItems: 'center', justifyContent: 'center', gap: SPACER_3 },
  picture: { alignItems: 'center', justifyContent: 'center', marginBottom: SPACER_2 },
  title: { ...theme.textStyles.HEADING_MD, maxWidth: 340, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  message: { ...theme.textStyles.BODY_LG, maxWidth: 340, color: theme.DARK_GREY, textAlign: 'center' },
})
