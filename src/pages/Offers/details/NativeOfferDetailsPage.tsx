import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { Spinner } from '../../../components/feedback/Spinner'
import { Page } from '../../../components/layout/Page'
import { useCatchSecondTap } from '../../../components/layout/SecondTapGuard'
import { Disc } from '../../../components/pictures/Disc'
import { CustomText } from '../../../components/text/CustomText'
import { useParams } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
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
  const press = useOnePress()
  // Separate from `press`, so that the page can be closed while a start is waiting for the phone.
  const pressClose = useOnePress()
  const catchSecondTap = useCatchSecondTap()
  const startOffer = useStartOffer()
  const openSupportLink = useOfferSupport()
  const offer = useAppSelector(({ offers }) =>
    offers[type === 'actions' ? 'actions' : 'games'].find(({ id }) => id === offerId),
  )

  // The page stays in front while the other app opens, so a second tap would open the link again.
  const linkOut = (open: () => unknown) =>
    press(() => {
      catchSecondTap()
      return open()
    })

  return (
    <Page
      header={<OfferHeader offer={offer} onClose={pressClose(() => navigation.goBack())} />}
      footer={offer && <OfferFooter offer={offer} onStart={linkOut(() => startOffer(offer))} />}
      contentStyle={offer ? styles.content : styles.centred}
    >
      {offer ? <OfferBody offer={offer} onSupport={linkOut(() => openSupportLink(offer))} /> : <MissingOffer />}
      <VpnWarning offer={offer} />
    </Page>
  )
}

function MissingOffer() {
  const isFetching = useAppSelector((state) => state.offers.isFetchingOffers)
  if (isFetching) return <Spinner size="large" />
  return (
    <>
      <Disc name="search" size={132} />
      <CustomText style={styles.message}>This offer isn't available right now.</CustomText>
    </>
  )
}

const styles = StyleSheet.create({
  content: { paddingTop: 8 },
  centred: { alignItems: 'center', justifyContent: 'center', gap: 24, paddingBottom: 88 },
  message: { ...theme.textStyles.BODY_LG, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
})
