import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'
import { ProgressBar } from '../feedback/ProgressBar'
import { CustomText } from '../text/CustomText'
import { Page } from './Page'

type Props = {
  /** How far the flow has come, from 0 to 1. Without it there is no bar. */
  progress?: number
  title: string
  subtitle?: string
  /** Centres the heading and its line. */
  isCentred?: boolean
  children?: ReactNode
  smallPrint?: ReactNode
  /** See `Page`. */
  fade?: number
  footer?: ReactNode
}

/** One step of a form, under a navigator's header: a heading, a line below it, the fields, and its buttons. */
export function FormPage({ progress, title, subtitle, isCentred, children, ...page }: Props) {
  return (
    <Page edges={['bottom']} header={progress !== undefined && <ProgressBar progress={progress} />} {...page}>
      <CustomText role="heading" style={[sharedStyles.headerText, styles.title, isCentred && styles.centred]}>
        {title}
      </CustomText>
      {!!subtitle && (
        <CustomText style={[sharedStyles.subText, styles.subtitle, isCentred && styles.centred]}>{subtitle}</CustomText>
      )}
      {children}
    </Page>
  )
}

const styles = StyleSheet.create({
  title: { color: theme.colors.TEXT_PRIMARY },
  subtitle: { color: theme.DARK_GREY, lineHeight: 20 },
  centred: { alignSelf: 'center', maxWidth: 320, textAlign: 'center' },
})
