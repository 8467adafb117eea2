import { analytics } from '../../analytics/analytics'
import { nav } from '../../hooks/navigation'
import { useDataDividendCallback } from '../../hooks/useDataDividendCallback'

/** Opens the scanner behind the consent gate. The event is sent once the gate is passed. */
export const useOpenScanner = (source: string, event: string) =>
  useDataDividendCallback(() => {
    analytics.trackWithProperties(event, { policyAuthorization: true })
    nav.navigate('ReceiptScan', { screen: 'ReceiptScanner', params: { source } })
  })
