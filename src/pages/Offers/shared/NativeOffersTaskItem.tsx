import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { NativeOffer } from '../../../api/records/offers'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { CustomText } from '../../../components/text/CustomText'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { prepOffersForAnalytics } from '../../../store/offers/offersRules'
import { theme } from '../../../theme/theme'
import { LockedIconRow } from '../locked/LockedIconRow'
import { NoOffers } from '../components/NoOffers'
import { ViewAllButton } from '../components/ViewAllButton'
import { hasMoreToView, selectOffers, type PriceFilter, type Selection } from '../offerListRules'
import { useOrderedOffers } from '../useOrderedOffers'
import { GameSource } from './gameSource'
import { OfferTaskItem } from './OfferTaskItem'
import { useOpenOffer } from './useOpenOffer'

/** Empty for a press on "View All". Positions count from 1. */
export type OfferClick = { offerId?: number; offerName?: string; offerPosition?: number }

type Props = Omit<Selection, 'cap'> & {
  type: 'games' | 'actions'
  /** With 0 the cap is 2 beside the offer walls, and 4 without them. */
  maxItemCap?: number
  shouldShowOfferWalls?: boolean
  filterPaid?: PriceFilter
  showViewAllButton?: boolean
  source?: GameSource | ''
  showUnlockTile?: boolean
  /** Applies when there is neither a search nor a choice of categories. */
  showEmptyStateOnNoResults?: boolean
  showEmptyStateText?: string
  showEmptyStateSubtext?: string
  onClickOffer?: (click: OfferClick) => void
}

/** The list of native offers, on every screen that has one. It renders nothing while it has nothing to show. */
export function NativeOffersTaskItem({
  type,
  maxItemCap = 4,
  shouldShowOfferWalls = true,
  filterPaid = 'paid',
  showViewAllButton = true,
  source: givenSource = GameSource.Homepage,
  showUnlockTile,
  showEmptyStateOnNoResults,
  showEmptyStateText = 'No Games',
  showEmptyStateSubtext = 'Come back later to find new games',
  onClickOffer,
  ...selection
}: Props) {
  const { showAll, myGames = false, searchTerm, categories } = selection
  const source = givenSource || (showAll ? GameSource.Offerwall : GameSource.Homepage)
  const cap = maxItemCap || (shouldShowOfferWalls ? 2 : 4)

  const navigation = useNavigation()
  const press = useOnePress()
  const openOffer = useOpenOffer()
  const offers = useAppSelector((state) => state.offers[type])
  const lockedGames = useAppSelector((state) => state.offers.lockedGames)
  const isGoalOriented = useExperiment('GOAL_ORIENTED_OFFERS').cohortName === 'GOAL_ORIENTED_OFFERS'
  const ordered = useOrderedOffers(offers, filterPaid, (order) =>
    analytics.trackWithProperties('[NativeOffers] Offers displayed', {
      offers: prepOffersForAnalytics(order),
      source,
      maxItemCap,
    }),
  )

  function choose(offer: NativeOffer, offerPosition: number) {
    onClickOffer?.({ offerId: offer.id, offerName: offer.name, offerPosition })
    return openOffer(offer, { type, source, offerPosition, searchTerm, filteredCategories: categories }, { maxItemCap })
  }

  function viewAll() {
    onClickOffer?.({})
    analytics.trackWithProperties('[NativeOffers] View All CTA clicked', { source, maxItemCap })
    if (type === 'games') navigation.navigate('Gaming', { type, myGames })
    else navigation.navigate('NativeOffersListPage', { type })
  }

  const shown = selectOffers(ordered, { ...selection, cap })
  const isFiltered = !!searchTerm || !!categories
  const showsEmptyState = shown.length === 0 && (isFiltered || showEmptyStateOnNoResults)
  const showsLocked = showUnlockTile && lockedGames.length > 0
  const showsViewAll = showViewAllButton && !showAll && hasMoreToView(type, offers, cap)
  if (shown.length === 0 && !showsEmptyState && !showsLocked && !showsViewAll) return null

  return (
    <View style={styles.list}>
      {!!searchTerm && <CustomText style={styles.results}>{`Results for "${searchTerm}"`}</CustomText>}
      {showsEmptyState &&
        (isFiltered ? (
          <NoOffers title="We couldn't find a match" message="Try searching for something else instead" />
        ) : (
          <NoOffers title={showEmptyStateText} message={showEmptyStateSubtext} />
        ))}
      {shown.map((offer, index) => (
        <OfferTaskItem
          key={offer.id}
          offer={offer}
          index={index}
          goalOrientedOffers={type === 'games' && isGoalOriented}
          myGames={myGames}
          onPressBoost={press(() => choose(offer, index + 1))}
        />
      ))}
      {showsLocked && (
        <LockedIconRow
          icons={lockedGames.map(({ displayDetails }) => getImageUrlForDevice(displayDetails.imageUrl))}
          moreCount={lockedGames.length}
        />
      )}
      {showsViewAll && <ViewAllButton onPress={press(viewAll)} />}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { alignSelf: 'stretch', gap: 12 },
  results: { ...theme.textStyles.BODY_MD_STRONG, paddingLeft: 5, color: theme.colors.TEXT_PRIMARY },
})
