import { useFocusEffect } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import type { CashbackOffers } from '../../api/records/cashback'
import { LoadView } from '../../components/feedback/LoadView'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { toFirst, useStack } from '../../hooks/navigation'
import { useLoad } from '../../hooks/useLoad'
import { useTrackedPress } from '../../hooks/useTrackedPress'
import { getCashbackOffers } from '../../store/cashback/cashbackOperations'
import { useAppSelector } from '../../store/hooks'
import { onRunOf } from '../../store/latestRuns'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { BoostCards } from './components/BoostCards'
import { formatOffersForAnalytics } from './offerDisplay'

function trackLoaded(reply: CashbackOffers) {
  const offers = formatOffersForAnalytics(reply)
  analytics.trackWithProperties('[Cashback] Offers Loaded in All Offers List Page', { offers })
}

/** Reports each fetch that was really sent and succeeded. `LoadView` shows the failures. */
const trackFetches = () =>
  onRunOf(getCashbackOffers.typePrefix, (run) => (run as Promise<CashbackOffers>).then(trackLoaded, () => {}))

export function CashbackListPage() {
  const stack = useStack()
  const press = useTrackedPress()
  // Before `useLoad`, so that it sees the first fetch.
  useFocusEffect(trackFetches)
  const load = useLoad(getCashbackOffers)
  const offers = useAppSelector(({ cashback }) => cashback.cashbackOffers?.merchantOffers) ?? []

  const header = <TitleBar title="Online Boosts" onClose={press('Close Cashback List page', () => toFirst(stack))} />
  return (
    <Page header={header} contentStyle={styles.content}>
      <LoadView load={load} what="the shops" hasContent={offers.length > 0} style={styles.status}>
        <BoostCards offers={offers} />
      </LoadView>
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { paddingTop: semanticSpacing.SPACER_2, gap: semanticSpacing.SPACER_3 },
  status: { flex: 1 },
})
