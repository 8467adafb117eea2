import { useNavigation } from '@react-navigation/native'
import type { NativeOffer } from '../../../api/records/offers'
import { useSupportRedirectV2Experiment } from '../../../hooks/experiments/useSupportRedirectV2Experiment'
import { openOutside } from '../../../native/openInApp'
import { useAppSelector } from '../../../store/hooks'
import { trackOfferEvent } from './offerEvents'
import { supportDestination } from './supportRules'

export function useOfferSupport() {
  const navigation = useNavigation()
  const support = useSupportRedirectV2Experiment()
  const userId = useAppSelector((state) => state.auth.currentUser.id)

  return function openSupportLink(offer: NativeOffer) {
    trackOfferEvent('Support link clicked', offer, { offer })
    const destination = supportDestination(offer, userId, support)
    if (destination === 'supportFlow')
      navigation.navigate('SupportConfirmTrackingIssuesNotes', { offer, flow: 'offer' })
    else void openOutside(destination)
  }
}
