import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { analytics } from '../../../analytics/analytics'
import { checkProxy, checkVPN } from '../../../analytics/securityCheck'
import type { NativeOffer } from '../../../api/records/offers'
import { MessageSheet } from '../../../components/sheets/MessageSheet'
import type { SheetHandle } from '../../../components/sheets/Sheet'

/** Checks for a VPN or a proxy when the page opens. It only reports and warns: the offer can still be started. */
export function VpnWarning({ offer }: { offer: NativeOffer | undefined }) {
  const navigation = useNavigation()
  const sheet = useRef<SheetHandle>(null)
  const { id: offerId, name: offerName, provider } = offer ?? {}

  useEffect(() => {
    let isCurrent = true
    async function checkVPNAndProxy() {
      const isVPNConnected = !!(await checkVPN())
      const isProxyConnected = !!(await checkProxy())
      if (!isCurrent || (!isVPNConnected && !isProxyConnected)) return
      analytics.trackWithProperties('[NativeOffers] VPN or Proxy Detected', {
        offerId,
        offerName,
        provider,
        screen: 'NativeOfferDetailsPage',
        isVPNConnected,
        isProxyConnected,
      })
      if (offerId !== undefined && navigation.isFocused()) sheet.current?.open()
    }
    void checkVPNAndProxy()
    return () => {
      isCurrent = false
    }
  }, [navigation, offerId, offerName, provider])

  return (
    <MessageSheet
      isCentred
      ref={sheet}
      picture="warning"
      title="Disable Your VPN"
      message="Zuvi should be used without VPNs to accurately track your earnings."
      buttonText="Close"
    />
  )
}
