import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { LoadView } from '../../../components/feedback/LoadView'
import { Page } from '../../../components/layout/Page'
import { useCatchSecondTap } from '../../../components/layout/SecondTapGuard'
import { Disc } from '../../../components/pictures/Disc'
import { CustomText } from '../../../components/text/CustomText'
import { useGamePageRequirementsExperiment } from '../../../hooks/experiments/useGamePageRequirementsExperiment'
import { useParams } from '../../../hooks/navigation'
import { useLoad } from '../../../hooks/useLoad'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'
import { theme } from '../../../theme/theme'
import { OfferBody } from './OfferBody'
import { OfferFooter } from './OfferFooter'
import { OfferHeader } from './OfferHeader'
import { useOfferSupport } from './useOfferSupport'
import { useStartOffer } from './useStartOffer'
import { VpnWarning } from './VpnWarning'

/** One game or action: what it asks, what it pays, and the button that starts it. */
export function NativeOfferDetailsPage() {
  const { offerId, type } = useParams<'NativeOfferDetailsPage'>()
  const navigation = useNavigation()
  const { isGamePageRequirementsExperimentEnabled } = useGamePageRequirementsExperiment()
  const press = useOnePress()
  // Separate from `press`, so that the page can be closed while a start is waiting for the phone.
  const pressClose = useOnePress()
  const catchSecondTap = useCatchSecondTap()
  const startOffer = useStartOffer()
  const openSupportLink = useOfferSupport()
  const offer = useAppSelector(({ offers }) =>
    offers[type === 'actions' ? 'actions' : 'games'].find(({ id }) => id === offerId),
  )
  const load = useLoad(getOffers, { enabled: !offer, refetch: 'never' })

  // The page stays in front while the other app opens, so a second tap would open the link again.
  const linkOut = (open: () => unknown) =>
    press(() => {
      catchSecondTap()
      return open()
    })

  return (
    <Page
      fade={isGamePageRequirementsExperimentEnabled ? 250 : 150}
      header={<OfferHeader offer={offer} onClose={pressClose(() => navigation.goBack())} />}
      footer={offer && <OfferFooter offer={offer} onStart={linkOut(() => startOffer(offer))} />}
      contentStyle={offer ? styles.content : styles.centred}
    >
      {offer ? (
        <OfferBody offer={offer} onSupport={linkOut(() => openSupportLink(offer))} />
      ) : (
        <LoadView load={load} what="this offer">
          <Disc name="search" size={132} />
          <CustomText style={styles.message}>This offer isn't available right now.</CustomText>
        </LoadView>
      )}
      <VpnWarning offer={offer} />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { paddingTop: 8 },
  centred: { alignItems: 'center', justifyContent: 'center', gap: 24, paddingBottom: 88 },
  message: { ...theme.textStyles.BODY_LG, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
})
