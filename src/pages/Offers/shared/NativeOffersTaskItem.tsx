import { useNavigation } from '@react-navigation/native'
import { useEffect, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { NativeOffer } from '../../../api/records/offers'
import { CustomText } from '../../../components/text/CustomText'
import { FormButton } from '../../../components/buttons/FormButton'
import { Icon } from '../../../components/icons/Icon'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { Touchable } from '../../../components/buttons/Touchable'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { prepOffersForAnalytics } from '../../../store/offers/offersRules'
import { theme } from '../../../theme/theme'
import { groupedPoints } from '../../../utils/points'
import { paidOffersInOrder } from '../offerListRules'
import { GameSource } from './gameSource'

/** Empty for a press on "View All". Positions count from 1. */
export type OfferClick = { offerId?: number; offerName?: string; offerPosition?: number }

type Props = {
  type: 'games' | 'actions'
  offerIdToExclude?: number
  showViewAllButton?: boolean
  maxItemCap?: number
  source?: GameSource
  onClickOffer?: (click: OfferClick) => void
}

/** The first few paid offers that the user has not started. */
export function NativeOffersTaskItem(props: Props) {
  const { type, offerIdToExclude, showViewAllButton = true, maxItemCap = 4, source = GameSource.Homepage } = props
  const navigation = useNavigation()
  const press = useOnePress()
  const offers = useAppSelector((state) => state.offers[type])
  const ordered = useMemo(() => paidOffersInOrder(offers), [offers])
  const shown = ordered.filter(({ id, inProgress }) => id !== offerIdToExclude && !inProgress).slice(0, maxItemCap)
  const hasMore = offers.length > maxItemCap || (type === 'games' && offers.some(({ inProgress }) => inProgress))

  useEffect(() => {
    if (ordered.length === 0) return
    analytics.trackWithProperties('[NativeOffers] Offers displayed', {
      offers: prepOffersForAnalytics(ordered),
      source,
      maxItemCap,
    })
  }, [ordered, source, maxItemCap])

  function openOffer({ id: offerId, name: offerName, provider, boostDetails }: NativeOffer, offerPosition: number) {
    const click = { offerId, offerName, offerPosition }
    const { isBoosted, boostMultiplier } = boostDetails ?? {}
    props.onClickOffer?.(click)
    analytics.trackWithProperties('[NativeOffers] List Item CTA clicked', {
      ...click,
      source,
      isBoosted,
      boostMultiplier,
      provider,
      maxItemCap,
    })
    navigation.navigate('NativeOfferDetailsPage', { offerId, type, source, offerPosition })
  }

  function viewAll() {
    props.onClickOffer?.({})
    analytics.trackWithProperties('[NativeOffers] View All CTA clicked', { source, maxItemCap })
    if (type === 'games') navigation.navigate('Gaming', { type, myGames: false })
    else navigation.navigate('NativeOffersListPage', { type })
  }

  if (offers.length === 0) return null
  return (
    <View style={styles.list}>
      {shown.map((offer, index) => (
        <OfferRow key={offer.id} offer={offer} onPress={press(() => openOffer(offer, index + 1))} />
      ))}
      {showViewAllButton && hasMore && <FormButton title="View All" onPress={press(viewAll)} />}
    </View>
  )
}

function OfferRow({ offer, onPress }: { offer: NativeOffer; onPress: () => void }) {
  const { isBoosted, boostedTotalPayout } = offer.boostDetails ?? {}
  return (
    <Touchable onPress={onPress} style={styles.row}>
      <RemoteImage uri={getImageUrlForDevice(offer.displayDetails.imageUrl)} width={48} height={48} radius={8} />
      <View style={styles.words}>
        <CustomText numberOfLines={1} style={styles.name}>
          {offer.name}
        </CustomText>
        <CustomText style={styles.points}>
          {groupedPoints((isBoosted && boostedTotalPayout) || offer.payout)} pts
        </CustomText>
      </View>
      <Icon name="chevron-forward" size={20} color={theme.colors.ICON_SECONDARY} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  list: { alignSelf: 'stretch', gap: 12 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 10,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    borderWidth: 1,
    borderColor: theme.colors.BORDER_SURFACE,
    backgroundColor: 'white',
  },
  words: { flex: 1 },
  name: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
  points: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_BRAND },
})
