import { useEffect } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { GameName } from '../../../api/records/games'
import type { NativeOffer } from '../../../api/records/offers'
import { LoadView } from '../../../components/feedback/LoadView'
import { CustomText } from '../../../components/text/CustomText'
import { useLoad } from '../../../hooks/useLoad'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'
import { theme } from '../../../theme/theme'
import { GameSource } from '../../Offers/shared/gameSource'
import { NoneOnOffer } from '../../Offers/shared/NoneOnOffer'
import { OfferTaskItem } from '../../Offers/shared/OfferTaskItem'
import { useOpenOffer } from '../../Offers/shared/useOpenOffer'
import { chooseOffers, offersHeader, type OffersListType } from './endRules'

const trackNow = (event: string, properties: object) =>
  analytics.trackWithProperties(event, { ...properties, timestamp: Date.now() })

type Props = { type: OffersListType; gameName?: GameName; onLeave: () => void }

export function OffersList({ type, gameName, onLeave }: Props) {
  const games = useAppSelector(({ offers }) => offers.games)
  const load = useLoad(getOffers, { refetch: 'never', enabled: games.length === 0 })
  const openOffer = useOpenOffer()
  const press = useOnePress()

  useEffect(() => {
    trackNow('[ZuviGame] Offers List Shown', { gameName, type, offerCount: games.length })
  }, [gameName, type, games])

  const open = press((offer: NativeOffer, offerPosition: number) => {
    trackNow('[ZuviGame] Offer Clicked', { gameName, type, offerId: offer.id, offerName: offer.name, offerPosition })
    return openOffer(offer, { type: 'games', source: GameSource.ZuviGameOver, offerPosition })
  })

  const offers = chooseOffers(games, type, gameName)
  if (offers.length === 0) {
    return (
      <LoadView load={load} what="more games" hasContent={games.length > 0} style={styles.status}>
        <NoneOnOffer title="That's All for Now" color="white" onLeave={onLeave} />
      </LoadView>
    )
  }
  return (
    <>
      <CustomText role="heading" style={styles.header}>
        {offersHeader(type, gameName)}
      </CustomText>
      <ScrollView alwaysBounceVertical={false} persistentScrollbar style={styles.list}>
        {offers.map((offer, index) => (
          <OfferTaskItem
            key={offer.id}
            offer={offer}
            index={index}
            selfSpacing
            onPressBoost={() => open(offer, index + 1)}
          />
        ))}
      </ScrollView>
    </>
  )
}

const styles = StyleSheet.create({
  header: { ...theme.textStyles.HEADING_SM, marginBottom: 14, color: 'white', textAlign: 'center' },
  list: { flexGrow: 0 },
  status: { paddingTop: 16, borderRadius: theme.CONTAINER_BORDER_RADIUS, backgroundColor: 'white' },
})
