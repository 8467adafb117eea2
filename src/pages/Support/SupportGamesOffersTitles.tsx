/*
 * Lists the games or offers in the store by name and lets the user pick one for a ticket. The
 * route's `type` decides both the list and the wording. After the press on the button, an offer
 * marked `multiGoal` goes on to the notes and the choice of goals, while another one opens its
 * ticket at once and the user returns to the task list.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import type { NativeOffer } from '../../api/records/offers'
import { LoadView } from '../../components/feedback/LoadView'
import { CustomText } from '../../components/text/CustomText'
import { useSupportRedirectV2Experiment } from '../../hooks/experiments/useSupportRedirectV2Experiment'
import { useParams } from '../../hooks/navigation'
import { useLoad } from '../../hooks/useLoad'
import { useAppSelector } from '../../store/hooks'
import { getOffers } from '../../store/offers/offersOperations'
import { theme } from '../../theme/theme'
import { alphabetically } from '../../utils/alphabetically'
import { ChoiceRow } from './components/ChoiceRow'
import { SupportPage } from './components/SupportPage'
import { openSupportLink } from './openSupportLink'
import { ticketLink } from './shared/ticketLink'

/** Asks which game or offer the ticket is about. */
export function SupportGamesOffersTitles() {
  const isGame = useParams<'SupportGamesOffersTitles'>().type === 'game'
  const navigation = useNavigation()
  const { links } = useSupportRedirectV2Experiment()
  // This array belongs to the store. `sort` works in place, so the list below is sorted as a copy.
  const offers = useAppSelector((state) => state.offers[isGame ? 'games' : 'actions'])
  // Reaches the screen only while the list is empty; rows already in the store are shown whatever
  // the state of the load.
  const load = useLoad(getOffers)
  // The rows compare this by `id` and not by identity, so the mark stays when a load replaces the
  // offer objects.
  const [chosen, setChosen] = useState<NativeOffer>()
  const word = isGame ? 'game' : 'offer'

  function open(offer: NativeOffer) {
    analytics.trackWithProperties('[SupportGamesOffersTitles] - Offer Selected', { option: offer })
    // Returns before a ticket is opened, because the link of such an offer is built later, from
    // the chosen goals.
    if (offer.multiGoal) return navigation.navigate('SupportConfirmTrackingIssuesNotes', { offer })
    // No goals are passed, as this offer has none to choose between. The flow matters for games,
    // which have a template of their own for 'support'.
    openSupportLink(ticketLink(links, { offer, flow: 'support' }))
    navigation.navigate('TaskList')
  }

  return (
    <SupportPage
      headline={`Select the ${word}`}
      subtitle={`You may only select 1 ${word} per ticket`}
      onNext={chosen && (() => open(chosen))}
    >
      {offers.length === 0 && (
        <LoadView load={load} what={isGame ? 'the games' : 'the offers'}>
          <CustomText style={styles.none}>There are no {word}s right now.</CustomText>
        </LoadView>
      )}
      {[...offers]
        .sort((a, b) => alphabetically(a.name, b.name))
        .map((offer) => (
          <ChoiceRow key={offer.id} isChosen={offer.id === chosen?.id} onPress={() => setChosen(offer)}>
            {offer.name}
          </ChoiceRow>
        ))}
    </SupportPage>
  )
}

const styles = StyleSheet.create({
  none: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
})
