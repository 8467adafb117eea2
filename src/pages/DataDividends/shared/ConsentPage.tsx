import type { ComponentProps, ReactNode } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import { Page } from '../../../components/layout/Page'
import type { PictureName } from '../../../components/pictures/pictures'
import { Scene } from '../../../components/pictures/Scene'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props = Pick<ComponentProps<typeof Page>, 'header' | 'footer' | 'smallPrint' | 'fade'> & {
  /** The main object of the illustration, then its companions. */
  pictures?: readonly [PictureName, ...PictureName[]]
  /** For a page that has a second illustration. */
  hasSmallPicture?: boolean
  title: string
  children: ReactNode
}

/** The frame of every page that asks for a consent. */
export function ConsentPage({ pictures, hasSmallPicture, title, children, ...page }: Props) {
  // The image shrinks on a short screen, so that the consent text is visible without scrolling.
  const isSmall = useWindowDimensions().height < 740 || hasSmallPicture
  return (
    <Page fade={150} {...page} contentStyle={styles.content}>
      {pictures && <Scene main={pictures[0]} companions={pictures.slice(1)} width={isSmall ? 120 : 250} />}
      <CustomText role="heading" style={styles.title}>
        {title}
      </CustomText>
      {children}
    </Page>
  )
}

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  content: { justifyContent: 'center', paddingVertical: SPACER_3, gap: SPACER_4 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
})
