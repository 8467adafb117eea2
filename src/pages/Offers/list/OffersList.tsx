import { memo, useEffect, useMemo, useRef, useState } from 'react'
import { FlatList, StyleSheet, View, type LayoutChangeEvent, type ViewProps, type ViewStyle } from 'react-native'
import type { NativeOffer } from '../../../api/records/offers'
import { LoadView } from '../../../components/feedback/LoadView'
import { Refresh } from '../../../components/feedback/Refresh'
import { CustomText } from '../../../components/text/CustomText'
import { useNativeGamesFilterAndSearchExperiment } from '../../../hooks/experiments/useNativeGamesFilterAndSearchExperiment'
import { useNativeOfferLimitedChoicesExperiment } from '../../../hooks/experiments/useNativeOfferLimitedChoicesExperiment'
import type { Load } from '../../../hooks/useLoad'
import { usePullToRefresh } from '../../../hooks/usePullToRefresh'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'
import { isPlayingGame } from '../../../store/offers/offersRules'
import { theme } from '../../../theme/theme'
import { inBrowser } from '../../../utils/platform'
import { NoOffers } from '../components/NoOffers'
import { OfferListRow } from '../components/OfferListRow'
import { FilterOutcome } from '../filters/FilterOutcome'
import { NativeOfferFilterAndSearch } from '../filters/NativeOfferFilterAndSearch'
import { useGameFilters } from '../filters/useGameFilters'
import { GamesRefreshCountDownTimer } from '../locked/GamesRefreshCountDownTimer'
import { LockedGameItem } from '../locked/LockedGameItem'
import { DEFAULT_CAP, selectOffers } from '../offerListRules'
import { ExploreHighlights } from './ExploreHighlights'
import { listHeading, listRows, listSource, rowKey, type ListRow, type ListView } from './listPageRules'
import { WallEntries } from './WallEntries'

/** The heading with the filters, below the highlights. */
const STICKY_ROWS = [1]

/** A browser would hold the footer in view while rows are added above it, and so run on to the last row. */
const NO_SCROLL_ANCHOR = inBrowser && ({ overflowAnchor: 'none' } as ViewStyle)

type Props = {
  view: ListView
  ordered: NativeOffer[]
  /** Only while there are no offers. It changes at each focus, and a render just then loses the scroll position. */
  load?: Load
}

/** The virtualised body of the list page. Its search and its filter last as long as it is mounted. */
export const OffersList = memo(function OffersList({ view, ordered, load }: Props) {
  const dispatch = useAppDispatch()
  const { isNativeGamesFilterAndSearchExperimentEnabled: hasFilters } = useNativeGamesFilterAndSearchExperiment()
  const { cohortName: limit } = useNativeOfferLimitedChoicesExperiment()
  const [viewHeight, setViewHeight] = useState(0)
  // A sticky header cannot report its own offset, so the block above it is measured.
  const [filtersOffset, setFiltersOffset] = useState(0)
  const list = useRef<FlatList<ListRow>>(null)
  const filters = useGameFilters(() => list.current?.scrollToOffset({ offset: filtersOffset, animated: true }))

  const type = view === 'actions' ? 'actions' : 'games'
  const isExplore = view === 'explore'
  const myGames = view === 'myGames'
  const source = listSource(view)
  const isFilterMode = hasFilters && isExplore
  const isUnlocking = limit === 'unlocking' && isExplore
  const { searchTerm, categories } = isFilterMode ? filters : { searchTerm: undefined, categories: undefined }
  const isFiltered = !!searchTerm || !!categories

  const isPlaying = useAppSelector(isPlayingGame)
  const lockedGames = useAppSelector((state) => state.offers.lockedGames)
  const nextRefreshAt = useAppSelector((state) => state.offers.nextRefreshAt)
  const shown = useMemo(
    () => selectOffers(ordered, { cap: DEFAULT_CAP, showAll: true, myGames, searchTerm, categories }),
    [ordered, myGames, searchTerm, categories],
  )
  const showsLoad = !!load && !(isUnlocking && lockedGames.length > 0)
  const isKnown = !showsLoad || load.hasLoaded
  const heading = listHeading(view, { isFilterMode, isUnlocking, isPlaying })

  // From far down the list, the results of a search would lie above the screen.
  useEffect(() => {
    if (searchTerm) list.current?.scrollToOffset({ offset: filtersOffset, animated: false })
  }, [searchTerm, filtersOffset])

  const pull = usePullToRefresh(() => dispatch(getOffers()))

  function renderRow(row: ListRow) {
    switch (row.kind) {
      case 'highlights':
        return (
          <View style={styles.inset} onLayout={onHeight(setFiltersOffset)}>
            {isExplore && <ExploreHighlights />}
          </View>
        )
      case 'heading':
        return (
          <View style={styles.headingRow}>
            {!!heading && <Heading text={heading} />}
            {isFilterMode && <NativeOfferFilterAndSearch {...filters.handlers} />}
          </View>
        )
      case 'notes':
        return (
          <View style={styles.notes}>
            {isExplore && limit === 'refreshing' && !!nextRefreshAt && (
              <GamesRefreshCountDownTimer endDate={nextRefreshAt} />
            )}
            {showsLoad && <LoadView load={load} what={type === 'games' ? 'the games' : 'the offers'} />}
            {isKnown && isFiltered && <FilterOutcome searchTerm={searchTerm} isEmpty={shown.length === 0} />}
            {isKnown && myGames && shown.length === 0 && (
              <NoOffers title="No Games Yet" message="Start playing a game to find it here" />
            )}
            {/* Ends the notes with one gap, and takes no room without them. */}
            <View />
          </View>
        )
      case 'offer':
        return (
          <View style={styles.row}>
            <OfferListRow
              offer={row.offer}
              index={row.index}
              maxItemCap={DEFAULT_CAP}
              {...{ type, source, myGames, searchTerm, categories }}
            />
          </View>
        )
      case 'lockedHeading':
        return (
          <View style={[styles.row, styles.lockedHeading]}>
            <Heading text={`Unlockable Games (${lockedGames.length})`} />
            <CustomText style={styles.subtitle}>Play 1 game to unlock {lockedGames.length} new games</CustomText>
          </View>
        )
      case 'locked':
        return (
          <View style={styles.row}>
            <LockedGameItem offer={row.offer} />
          </View>
        )
    }
  }

  return (
    <FlatList
      ref={list}
      testID="offers-list"
      data={listRows(shown, isUnlocking ? lockedGames : [])}
      CellRendererComponent={Cell}
      keyExtractor={rowKey}
      renderItem={({ item }) => renderRow(item)}
      ListFooterComponent={<WallEntries view={view} />}
      ListFooterComponentStyle={styles.footer}
      stickyHeaderIndices={isFilterMode ? STICKY_ROWS : undefined}
      // A short result keeps the page's height, so that the search box does not slide away while the user types.
      contentContainerStyle={[NO_SCROLL_ANCHOR, isFiltered && { minHeight: filtersOffset + viewHeight }]}
      refreshControl={<Refresh {...pull} />}
      onLayout={onHeight(setViewHeight)}
      initialNumToRender={12}
      maxToRenderPerBatch={4}
      windowSize={7}
      // On Android clipping would detach the sticky search box.
      removeClippedSubviews={false}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
    />
  )
})

/** Ignores the 0 by 0 that everything measures on a covered page. */
const onHeight =
  (setHeight: (height: number) => void) =>
  ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    layout.width > 0 && setHeight(layout.height)

type CellProps = Pick<ViewProps, 'onLayout' | 'style' | 'children'> & { item: ListRow }

/**
 * Rows that measured 0 on a covered page would make the list lose its place. Memoised, because the list renders all its
 * cells again for each row that it mounts; a render of the page makes new items.
 */
const Cell = memo(
  function Cell({ onLayout, style, children }: CellProps) {
    return (
      <View style={style} onLayout={(event) => event.nativeEvent.layout.width > 0 && onLayout?.(event)}>
        {children}
      </View>
    )
  },
  (before, now) => before.item === now.item,
)

function Heading({ text }: { text: string }) {
  return (
    <CustomText role="heading" style={styles.heading}>
      {text}
    </CustomText>
  )
}

const inset = { paddingHorizontal: 20 }

const styles = StyleSheet.create({
  inset,
  headingRow: { ...inset, gap: 12, paddingVertical: 12, backgroundColor: theme.PRIMARY_BACKGROUND_COLOR },
  heading: { ...theme.textStyles.BODY_MD_STRONG, paddingLeft: 5, color: theme.ZUVI_BLACK },
  subtitle: { ...theme.textStyles.BODY_SM, paddingLeft: 5, color: theme.ZUVI_BLACK },
  notes: { ...inset, gap: 12 },
  row: { ...inset, paddingBottom: 12 },
  lockedHeading: { gap: 4, paddingTop: 13 },
  footer: { ...inset, paddingTop: 13, paddingBottom: 40 },
})
