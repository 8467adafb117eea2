import type { ComponentProps, ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { IconTile } from '../icons/IconTile'
import { CustomText } from '../text/CustomText'
import { Page } from './Page'
import { TitleBar } from './TitleBar'

type Props = {
  /** Above the title; `null` for none. */
  picture?: ReactNode
  title?: ReactNode
  message?: ReactNode
  /** Under the message, such as an animation. */
  children?: ReactNode
  footer?: ReactNode
  /** Puts a cross at the top right. */
  onClose?: () => void
  /** In place of the bar with the cross. */
  header?: ReactNode
  edges?: ComponentProps<typeof Page>['edges']
}

/** The page that shows while a partner or the server works. Without properties: a spinner and "Loading...". */
export function WaitingPage({
  picture = <IconTile name="spinner" />,
  title = 'Loading...',
  message,
  children,
  footer,
  onClose,
  header = onClose && <TitleBar onClose={onClose} />,
  edges,
}: Props) {
  return (
    <Page header={header} edges={edges} footer={footer} scroll={false} contentStyle={styles.content}>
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
  content: { alignItems: 'center', justifyContent: 'center', gap: semanticSpacing.SPACER_3 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  message: { ...theme.textStyles.BODY_LG, color: theme.DARK_GREY, textAlign: 'center', maxWidth: 350 },
})
