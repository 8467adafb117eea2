import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { GradientFader } from '../../../components/gradients/GradientFader'
import { Page } from '../../../components/layout/Page'
import { WaitingPage } from '../../../components/layout/WaitingPage'
import { useAfter } from '../../../hooks/useAfter'
import type { RoktPlacement } from '../../../native/Rokt'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { useRoktPlacement, type PageDetails } from '../useRoktPlacement'
import { NOTICE_AFTER, PlacementArea } from './PlacementArea'

const LOADING_MS = 2000

type Props = {
  placement: RoktPlacement
  details: PageDetails
  /** The deal of this window was opened before, so the placement stays empty. */
  wasSeen: boolean | undefined
  /** Completes "Look for new offers on your next …". */
  occasion: string
  header?: ReactNode
  footer?: ReactNode
  /** Above the offers. */
  children: ReactNode
}

/** The deal page that follows a receipt scan or a claim. */
export function BonusOffersPage({ placement, details, wasSeen, occasion, header, footer, children }: Props) {
  const isUnlocked = useAfter(LOADING_MS)
  const showsNotice = useAfter(NOTICE_AFTER, isUnlocked)
  const view = useRoktPlacement(placement, details, isUnlocked && !wasSeen)

  if (!isUnlocked) return <WaitingPage title={'Unlocking bonus\n offers...'} />

  const notice = { title: 'No more offers', text: `Look for new offers on your next \n ${occasion}.` }
  return (
    <Page
      background="confetti"
      backdrop={<GradientFader height={200} gradientEnd={{ x: 0.5, y: 1 }} />}
      header={header}
      footer={footer}
      scroll={false}
      contentStyle={styles.content}
    >
      {children}
      <PlacementArea ref={view} notice={showsNotice ? notice : undefined} />
    </Page>
  )
}

const styles = StyleSheet.create({ content: { paddingVertical: 0, gap: semanticSpacing.SPACER_5 } })
