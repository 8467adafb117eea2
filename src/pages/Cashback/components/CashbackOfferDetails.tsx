import { useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { FormButton } from '../../../components/buttons/FormButton'
import { useCatchSecondTap } from '../../../components/layout/SecondTapGuard'
import { hostedPicture } from '../../../components/pictures/imageForDevice'
import { useAfter } from '../../../hooks/useAfter'
import { openOutside } from '../../../native/openInApp'
import { useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { isWebAddress } from '../../../utils/webAddress'
import { daysToFinalize, trackedLink } from '../cashbackRules'
import { formatOfferForDisplay } from '../offerDisplay'
import { Handover, type HandoverLine } from './Handover'
import { OfferTerms } from './OfferTerms'

/** Long enough for the browser to cover the app first. */
const WELCOME_AFTER = 500

const WEBSITE_ONLY: HandoverLine = ['globe-outline', 'Website only (app purchases not eligible)']

type Props = { merchantId: string; onClose: () => void; promoted?: true }

/** One shop's offer in three steps: its terms, a reminder with the link, and a welcome on the user's return. */
export function CashbackOfferDetails({ merchantId, onClose, promoted }: Props) {
  const reply = useAppSelector(({ cashback }) => cashback.cashbackOffers)
  const catchSecondTap = useCatchSecondTap()
  const [step, setStep] = useState<'details' | 'reminder' | 'left' | 'done'>('details')
  const isBack = useAfter(WELCOME_AFTER, step === 'left')

  const offer = reply?.merchantOffers.find(({ merchant_id }) => merchant_id === merchantId)
  if (!reply || !offer) return null

  const { icon_url, rateText } = formatOfferForDisplay(offer)
  const merchantName = offer.merchant_name
  const link = trackedLink(reply, offer)
  const properties = { merchantId, merchantName, link, promoted }

  function showReminder() {
    analytics.trackWithProperties('[Cashback] Boost using this link CTA clicked', properties)
    catchSecondTap()
    setStep('reminder')
  }

  function openLinkInDeviceBrowser() {
    if (step !== 'reminder') return
    analytics.trackWithProperties('[Cashback] Continue to merchant CTA clicked', { ...properties, offerRate: rateText })
    if (isWebAddress(link)) void openOutside(link)
    setStep('left')
  }

  function finish() {
    if (step === 'done') return
    analytics.trackWithProperties('[Cashback] Welcome back CTA CTA clicked', { ...properties, offerRate: rateText })
    setStep('done')
    onClose()
  }

  if (step === 'details') {
    return (
      <Step button="Boost using this link" onPress={showReminder}>
        <OfferTerms offer={offer} disclaimer={reply.disclaimer} />
      </Step>
    )
  }

  if (!isBack) {
    const lines: HandoverLine[] = [
      ['link-outline', 'Shop using this link'],
      ...(offer.btn_fallback_exp === 'interstitial' ? [] : [WEBSITE_ONLY]),
      ['cart-outline', 'Make a qualifying purchase'],
    ]
    return (
      <Step button={`Continue to ${merchantName}`} onPress={openLinkInDeviceBrowser}>
        <Handover
          from={hostedPicture('Boost/Zuvi-3d')}
          to={icon_url}
          title="Remember, to get your Boost:"
          lines={lines}
        />
      </Step>
    )
  }

  return (
    <Step button="Got it" onPress={finish}>
      <Handover
        from={icon_url}
        to={hostedPicture('Boost/Zuvi-3d')}
        title="Welcome back!"
        subtitle={`If you shopped at ${merchantName} with the Zuvi link:`}
        lines={[
          ['eye-outline', 'View pending points in a few days'],
          ['time-outline', `Wait up to ${daysToFinalize(offer)} days to confirm points`],
          ['refresh-outline', 'Refunds will be deducted from offer'],
        ]}
      />
    </Step>
  )
}

function Step({ button, onPress, children }: { button: string; onPress: () => void; children: ReactNode }) {
  return (
    <>
      {children}
      <View style={styles.footer}>
        <FormButton isPrimary title={button} onPress={onPress} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  footer: { padding: semanticSpacing.SPACER_5, paddingTop: semanticSpacing.SPACER_2 },
})
