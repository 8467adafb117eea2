import { useState, type ComponentProps, type ReactElement, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { Disc } from '../pictures/Disc'
import type { PictureName } from '../pictures/pictures'
import { CustomText } from '../text/CustomText'
import { Page } from './Page'

export type MessagePageProps = Pick<
  ComponentProps<typeof Page>,
  'header' | 'footer' | 'smallPrint' | 'fade' | 'edges' | 'background'
> & {
  /** An object by name, an `IconTile`, or a picture of the page's own. */
  picture?: PictureName | ReactElement | null
  /** Around the centre of the picture, behind it, and free to reach over the header. */
  behindPicture?: ReactNode
  title: ReactNode
  message?: ReactNode
  /** Further content under the message. */
  children?: ReactNode
  /** Begins near the top of the page, in place of its centre. */
  startsAtTop?: boolean
}

/** A page that says one thing: a picture, a title and a short message, centred. */
export function MessagePage({
  picture,
  behindPicture,
  title,
  message,
  children,
  startsAtTop,
  ...page
}: MessagePageProps) {
  const [centre, setCentre] = useState<number>()
  // A scroll view cuts off what reaches beyond it, so this lies outside.
  const behind = centre !== undefined && <View style={[styles.behind, { top: centre }]}>{behindPicture}</View>
  return (
    <Page {...page} behindContent={behind} contentStyle={[styles.content, startsAtTop && styles.atTop]}>
      {!!picture && (
        <View
          style={styles.picture}
          onLayout={
            behindPicture ? ({ nativeEvent: { layout } }) => setCentre(layout.y + layout.height / 2) : undefined
          }
        >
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
  atTop: { justifyContent: 'flex-start', paddingTop: 40 },
  picture: { alignItems: 'center', justifyContent: 'center', marginBottom: SPACER_2 },
  behind: { position: 'absolute', left: 0, right: 0 },
  title: { ...theme.textStyles.HEADING_MD, maxWidth: 340, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  message: { ...theme.textStyles.BODY_LG, maxWidth: 340, color: theme.DARK_GREY, textAlign: 'center' },
})
