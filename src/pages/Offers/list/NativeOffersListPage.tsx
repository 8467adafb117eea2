import { useRoute } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Refresh } from '../../../components/feedback/Refresh'
import { Page } from '../../../components/layout/Page'
import { CustomText } from '../../../components/text/CustomText'
import { useNativeGamesFilterAndSearchExperiment } from '../../../hooks/experiments/useNativeGamesFilterAndSearchExperiment'
import { useNativeOfferLimitedChoicesExperiment } from '../../../hooks/experiments/useNativeOfferLimitedChoicesExperiment'
import { useParams } from '../../../hooks/navigation'
import { useAppStateAwareFocusEffect } from '../../../hooks/useAppStateAwareFocusEffect'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'
import { theme } from '../../../theme/theme'
import { GamesRefreshCountDownTimer } from '../locked/GamesRefreshCountDownTimer'
import { ListTitleBar } from '../components/ListTitleBar'
import { LockedGamesList } from '../locked/LockedGamesList'
import { GameSource } from '../shared/gameSource'
import { NativeOffersTaskItem } from '../shared/NativeOffersTaskItem'
import { ExploreHighlights } from './ExploreHighlights'
import { listHeading, type ListView } from './listPageRules'
import { NativeOfferFilterAndSearch } from '../filters/NativeOfferFilterAndSearch'
import { PageTabs } from './PageTabs'
import { useGameFilters } from '../filters/useGameFilters'
import { WallEntries } from './WallEntries'

const HEADER_INDEX = [1]

/** All games, as the Gaming tab or as a page of its own, or all action offers. */
export function NativeOffersListPage() {
  const { type, source, myGames: opensOnMyGames } = useParams<'NativeOffersListPage'>()
  const dispatch = useAppDispatch()
  const { isNativeGamesFilterAndSearchExperimentEnabled: hasFilters } = useNativeGamesFilterAndSearchExperiment()
  const { cohortName: limit } = useNativeOfferLimitedChoicesExperiment()
  const isPlaying = useAppSelector((state) => state.offers.games.some(({ inProgress }) => inProgress))
  const nextRefreshAt = useAppSelector((state) => state.offers.nextRefreshAt)
  const [isMyGames, setMyGames] = useState(opensOnMyGames === true)
  const [isRefreshing, setRefreshing] = useState(false)
  const [viewHeight, setViewHeight] = useState(0)

  const scrollView = useRef<ScrollView>(null)
  // A sticky header cannot report its own offset, so the block above it is measured.
  const headerOffset = useRef(0)
  const filters = useGameFilters(() => scrollView.current?.scrollTo({ y: headerOffset.current, animated: true }))

  useAppStateAwareFocusEffect(useCallback(() => void dispatch(getOffers()), [dispatch]))

  async function refresh() {
    setRefreshing(true)
    await dispatch(getOffers())
    setRefreshing(false)
  }

  function switchTab(toMyGames: boolean) {
    if (toMyGames) filters.reset()
    setMyGames(toMyGames)
    scrollView.current?.scrollTo({ y: 0, animated: false })
  }

  const isGames = type !== 'actions'
  const view: ListView = !isGames ? 'actions' : isMyGames ? 'myGames' : 'explore'
  const isExplore = view === 'explore'
  const isFilterMode = hasFilters && isExplore
  const { searchTerm, categories } = isFilterMode ? filters : { searchTerm: undefined, categories: undefined }
  const heading = listHeading(view, { isFilterMode, isUnlocking: limit === 'unlocking', isPlaying })

  const header = (
    <>
      {source !== 'tab' && (
        <ListTitleBar picture={isGames ? 'joypad' : 'bolt'} title={isGames ? 'Rewarded Games' : 'Rewarded Offers'} />
      )}
      {isGames && <PageTabs isMyGames={isMyGames} onSwitch={switchTab} />}
      <View style={[styles.divider, isGames && styles.drawn]} />
    </>
  )

  return (
    <Page header={header} edges={useEdges()} scroll={false} contentStyle={styles.page}>
      <ScrollView
        ref={scrollView}
        testID="offers-list"
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        stickyHeaderIndices={isFilterMode ? HEADER_INDEX : undefined}
        refreshControl={<Refresh refreshing={isRefreshing} onRefresh={refresh} />}
        onLayout={({ nativeEvent }) => setViewHeight(nativeEvent.layout.height)}
      >
        <View style={styles.inset} onLayout={({ nativeEvent }) => (headerOffset.current = nativeEvent.layout.height)}>
          {isExplore && <ExploreHighlights />}
        </View>
        <View style={[styles.inset, styles.listHeader]}>
          {!!heading && (
            <CustomText role="heading" style={styles.heading}>
              {heading}
            </CustomText>
          )}
          {isFilterMode && <NativeOfferFilterAndSearch {...filters.handlers} />}
        </View>
        {/* A short result keeps the page's height, so that the search box does not slide away while the user types. */}
        <View style={[styles.inset, styles.blocks, !!(searchTerm || categories) && { minHeight: viewHeight }]}>
          <View style={styles.list}>
            {isExplore && limit === 'refreshing' && !!nextRefreshAt && (
              <GamesRefreshCountDownTimer endDate={nextRefreshAt} />
            )}
            <NativeOffersTaskItem
              type={isGames ? 'games' : 'actions'}
              showAll
              myGames={view === 'myGames'}
              searchTerm={searchTerm}
              categories={categories}
              source={view === 'myGames' ? GameSource.MyGames : GameSource.ActiveOfferlist}
              showEmptyStateOnNoResults={view === 'myGames'}
              showEmptyStateText="No Games Yet"
              showEmptyStateSubtext="Start playing a game to find it here"
            />
          </View>
          {isExplore && limit === 'unlocking' && <LockedGamesList />}
          <WallEntries view={view} />
        </View>
      </ScrollView>
    </Page>
  )
}

/** In the tab, the header and the tab bar keep clear of the phone's edges. */
const useEdges = () => (useRoute().name === 'Gaming' ? [] : undefined)

const styles = StyleSheet.create({
  page: { padding: 0 },
  divider: { height: 1 },
  drawn: { backgroundColor: theme.ZUVI_VIOLET },
  inset: { paddingHorizontal: 20 },
  listHeader: { gap: 12, paddingVertical: 12, backgroundColor: theme.PRIMARY_BACKGROUND_COLOR },
  heading: { ...theme.textStyles.BODY_MD_STRONG, paddingLeft: 5, color: theme.ZUVI_BLACK },
  blocks: { paddingBottom: 40 },
  list: { gap: 12, marginBottom: 25 },
})
