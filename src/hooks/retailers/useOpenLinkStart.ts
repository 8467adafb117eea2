import { nav } from '../navigation'
import { useDataDividendCallback } from '../useDataDividendCallback'

/** Opens the page that links or repairs a retailer, behind the consent gate. */
export const useOpenLinkStart = (retailerId: string) =>
  useDataDividendCallback(() =>
    nav.navigate('NewLinkedMerchantAccount', { screen: 'LinkAccountStartNew', params: { retailerId } }),
  )
