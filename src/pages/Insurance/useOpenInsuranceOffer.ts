import { analytics } from '../../analytics/analytics'
import { useOnePress } from '../../hooks/useOnePress'
import { openPartnerPage } from '../Savings/shared/partnerBrowser'

export function useOpenInsuranceOffer() {
  return useOnePress()(async (url: string | undefined, type?: 'ad' | 'quote') => {
    if (!url) return
    analytics.trackWithProperties('Tap on Trellis Offer', type ? { url, type } : { url })
    await openPartnerPage(url, { secondaryToolbarColor: 'black' })
  })
}
