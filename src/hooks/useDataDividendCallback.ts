import { useAppSelector } from '../store/hooks'
import { hasDataDividends } from '../store/policyAuthorization/policyAuthorizationRules'
import { registerCallback } from '../utils/callbackRegistry'
import { nav } from './navigation'

export const DATA_DIVIDEND_REASON = { RECEIPTS: 'receipts', VIDEOS: 'videos' } as const

type Reason = (typeof DATA_DIVIDEND_REASON)[keyof typeof DATA_DIVIDEND_REASON]

/**
 * The consent gate. Returns the action itself for a user with Data Dividends; otherwise a function that opens the
 * opt-in and runs the action afterwards.
 */
export function useDataDividendCallback(callback: () => void, reason?: Reason): () => void {
  const isAllowed = useAppSelector((state) => hasDataDividends(state.policyAuthorization))
  if (isAllowed) return callback
  return () =>
    nav.navigate('ReceiptScan', {
      screen: 'ReceiptsDataDividendsOptInPageOne',
      params: { callback: registerCallback(callback), reason },
    })
}
