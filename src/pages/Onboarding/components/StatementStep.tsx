import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { Page } from '../../../components/layout/Page'
import { ProgressBar } from '../../../components/feedback/ProgressBar'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'

type Props = {
  progress?: number
  /** Off where the navigator gives the route none. */
  hasHeader?: boolean
  /** In place of the progress bar. */
  titleBar?: ReactNode
  picture: ReactNode
  title: string
  message?: ReactNode
  children?: ReactNode
  footer?: ReactNode
}

/** An informational step: a centred image and a short text. */
export function StatementStep({
  progress,
  hasHeader = true,
  titleBar,
  picture,
  title,
  message,
  children,
  footer,
}: Props) {
  return (
    <Page
      edges={hasHeader ? ['bottom'] : undefined}
      header={titleBar ?? (progress !== undefined && <ProgressBar progress={progress} />)}
      footer={footer}
      contentStyle={styles.content}
    >
      {picture}
      <CustomText role="heading" style={[sharedStyles.headerText, styles.title]}>
        {title}
      </CustomText>
      {!!message && <CustomText style={styles.message}>{message}</CustomText>}
      {children}
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', justifyContent: 'center' },
  title: { maxWidth: 320, marginTop: semanticSpacing.SPACER_5, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  message: { ...theme.textStyles.BODY_MD, maxWidth: 310, color: theme.DARK_GREY, textAlign: 'center' },
})
