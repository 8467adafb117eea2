import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { OfferListRow } from '../components/OfferListRow'
import { ViewAllButton } from '../components/ViewAllButton'
import { LockedIconRow } from '../locked/LockedIconRow'
import { DEFAULT_CAP, hasMoreToView, selectOffers, type PriceFilter, type Selection } from '../offerListRules'
import { useOrderedOffers } from '../useOrderedOffers'
import { GameSource } from './gameSource'
import type { OfferClick } from './useOpenOffer'

type Props = Omit<Selection, 'cap' | 'searchTerm' | 'categories'> & {
  type: 'games' | 'actions'
  /** With 0 the cap is 2 beside the offer walls, and 4 without them. */
  maxItemCap?: number
  shouldShowOfferWalls?: boolean
  filterPaid?: PriceFilter
  showViewAllButton?: boolean
  source?: GameSource | ''
  showUnlockTile?: boolean
  onClickOffer?: (click: OfferClick) => void
  whenEmpty?: ReactNode
}

/** A plain list of native offers, not virtualised. With nothing to show it renders `whenEmpty`. */
export function NativeOffersTaskItem({
  type,
  maxItemCap = DEFAULT_CAP,
  shouldShowOfferWalls = true,
  filterPaid = 'paid',
  showViewAllButton = true,
  source: givenSource = GameSource.Homepage,
  showUnlockTile,
  onClickOffer,
  whenEmpty,
  ...selection
}: Props) {
  const { showAll, myGames = false } = selection
  const source = givenSource || (showAll ? GameSource.Offerwall : GameSource.Homepage)
  const cap = maxItemCap || (shouldShowOfferWalls ? 2 : 4)

  const navigation = useNavigation()
  const press = useOnePress()
  const offers = useAppSelector((state) => state.offers[type])
  const lockedGames = useAppSelector((state) => state.offers.lockedGames)
  const ordered = useOrderedOffers(offers, filterPaid, { source, maxItemCap })

  function viewAll() {
    onClickOffer?.({})
    analytics.trackWithProperties('[NativeOffers] View All CTA clicked', { source, maxItemCap })
    if (type === 'games') navigation.navigate('Gaming', { type, myGames })
    else navigation.navigate('NativeOffersListPage', { type })
  }

  const shown = selectOffers(ordered, { ...selection, cap })
  const showsLocked = showUnlockTile && lockedGames.length > 0
  const showsViewAll = showViewAllButton && !showAll && hasMoreToView(type, offers, cap)
  if (shown.length === 0 && !showsLocked && !showsViewAll) return whenEmpty

  return (
    <View style={styles.list}>
      {shown.map((offer, index) => (
        <OfferListRow key={offer.id} {...{ offer, index, type, source, maxItemCap, myGames, onClickOffer }} />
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

const styles = StyleSheet.create({ list: { alignSelf: 'stretch', gap: 12 } })
