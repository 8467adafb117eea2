import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { BitlabsGameOffer } from '../../../api/records/offers'
import {
  NATIVE_OFFER_CARD_EXPERIMENT_COHORTS,
  useNativeOfferCardExperiment,
} from '../../../hooks/experiments/useNativeOfferCardExperiment'
import { useOnePress } from '../../../hooks/useOnePress'
import { ViewAllButton } from '../components/ViewAllButton'
import { BitlabsGame, BitlabsGameBigCard } from './BitlabsGameCards'
import { BitlabsGamesLoadingCard } from './BitlabsGamesLoadingCard'
import { stickyFirst } from './bitlabsRules'

type Props = {
  offers: BitlabsGameOffer[]
  startedOffers: BitlabsGameOffer[]
  isLoading: boolean
  activeTab: 'new' | 'started'
  /** Shortens the list of new games, and adds "View All". */
  showViewAllButton?: boolean
  source?: string
}

const SHORT_LIST = 2

export function BitlabsGamesList({ offers, startedOffers, isLoading, activeTab, showViewAllButton, source }: Props) {
  const navigation = useNavigation()
  const press = useOnePress()
  const isBig = useNativeOfferCardExperiment().cohortName === NATIVE_OFFER_CARD_EXPERIMENT_COHORTS.BIG_CARD
  const length = showViewAllButton ? SHORT_LIST : undefined
  if (isLoading) return <BitlabsGamesLoadingCard length={length} isBig={isBig} />

  const isStarted = activeTab !== 'new'
  const shown = isStarted ? startedOffers : stickyFirst(offers).slice(0, length)
  if (shown.length === 0) return null

  function viewAll() {
    analytics.track('[BitlabsAPI] View All CTA clicked')
    navigation.navigate('Gaming', { type: 'games', myGames: false })
  }

  const Card = isBig ? BitlabsGameBigCard : BitlabsGame
  return (
    <View style={styles.list}>
      {shown.map((offer, index) => (
        <Card
          key={offer.id}
          offer={offer}
          offerPosition={index + 1}
          isStarted={isStarted}
          source={isStarted ? undefined : source}
        />
      ))}
      {showViewAllButton && !isStarted && <ViewAllButton arrowSize={24} onPress={press(viewAll)} />}
    </View>
  )
}

const styles = StyleSheet.create({ list: { gap: 12 } })
