import type { ComponentProps, ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { Celebration } from '../pictures/Celebration'
import { CustomText } from '../text/CustomText'
import { IconTile } from '../icons/IconTile'
import { Page } from './Page'

type Props = {
  picture?: ReactNode
  title?: ReactNode
  /** The text under the title. Nest a `CustomText` with `sharedStyles.link` for emphasis. */
  message?: ReactNode
  /** Further content under the message. */
  children?: ReactNode
  header?: ReactNode
  footer?: ReactNode
  edges?: ComponentProps<typeof Page>['edges']
  background?: 'confetti' | 'surface'
  celebration?: 'once' | 'loop' | 'none'
}

/** The confetti page at the end of a flow. */
export function SuccessPage({
  picture = <IconTile name="thumbs-up-outline" />,
  title = 'Success!',
  message,
  children,
  header,
  footer,
  edges,
  background = 'confetti',
  celebration = 'once',
}: Props) {
  return (
    <Page
      background={background}
      backdrop={celebration !== 'none' && <Celebration loop={celebration === 'loop'} />}
      header={header}
      footer={footer}
      edges={edges}
      contentStyle={styles.content}
    >
      {picture}
      <CustomText role="heading" style={styles.title}>
        {title}
      </CustomText>
      {!!message && <CustomText style={styles.message}>{message}</CustomText>}
      {children}
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', justifyContent: 'center', gap: semanticSpacing.SPACER_4 },
  title: { ...theme.textStyles.HEADING_MD, maxWidth: '100%', color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  message: { ...theme.textStyles.BODY_LG, color: theme.DARK_GREY, textAlign: 'center', maxWidth: 310 },
})
