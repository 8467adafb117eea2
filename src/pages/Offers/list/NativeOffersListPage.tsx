import { useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Page } from '../../../components/layout/Page'
import { useParams } from '../../../hooks/navigation'
import { useLoad } from '../../../hooks/useLoad'
import { useAppSelector } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'
import { theme } from '../../../theme/theme'
import { ListTitleBar } from '../components/ListTitleBar'
import { DEFAULT_CAP } from '../offerListRules'
import { useOrderedOffers } from '../useOrderedOffers'
import { listSource, type ListView } from './listPageRules'
import { OffersList } from './OffersList'
import { PageTabs } from './PageTabs'

/** All games, as the Gaming tab or as a page of its own, or all action offers. */
export function NativeOffersListPage() {
  const { type, source, myGames: opensOnMyGames } = useParams<'NativeOffersListPage'>()
  const [isMyGames, setMyGames] = useState(opensOnMyGames === true)
  // In the tab, the header keeps clear of the phone's edge.
  const edges = useRoute().name === 'Gaming' ? [] : (['top'] as const)

  const load = useLoad(getOffers)

  const isGames = type !== 'actions'
  const view: ListView = !isGames ? 'actions' : isMyGames ? 'myGames' : 'explore'
  const offers = useAppSelector((state) => state.offers[isGames ? 'games' : 'actions'])
  const ordered = useOrderedOffers(offers, 'paid', { source: listSource(view), maxItemCap: DEFAULT_CAP })

  const header = (
    <>
      {source !== 'tab' && (
        <ListTitleBar picture={isGames ? 'joypad' : 'bolt'} title={isGames ? 'Rewarded Games' : 'Rewarded Offers'} />
      )}
      {isGames && <PageTabs isMyGames={isMyGames} onSwitch={setMyGames} />}
      <View style={[styles.divider, isGames && styles.drawn]} />
    </>
  )

  return (
    <Page header={header} edges={edges} scroll={false} contentStyle={styles.page}>
      {/* Each page tab starts at its top, without a search or a filter. */}
      <OffersList key={view} view={view} ordered={ordered} load={ordered.length === 0 ? load : undefined} />
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { padding: 0 },
  divider: { height: 1 },
  drawn: { backgroundColor: theme.ZUVI_VIOLET },
})
