import { useNavigation } from '@react-navigation/native'
import { useRef } from 'react'
import { analytics } from '../../../analytics/analytics'
import type { CashoutMethod } from '../../../api/records/cashout'
import type { SheetHandle } from '../../../components/sheets/Sheet'
import { haptic } from '../../../native/Haptics'
import { reachesMinimum } from '../../../store/cashout/cashoutRules'
import { useAppSelector } from '../../../store/hooks'

/**
 * The press handler for a payout method: calls `begin` with enough points, otherwise opens the `BelowMinimumSheet`
 * whose ref is `sheet`.
 */
export function useMethodChoice(event: string, begin: (method: CashoutMethod) => void) {
  const sheet = useRef<SheetHandle>(null)
  const hasEnough = useAppSelector(reachesMinimum)
  const navigation = useNavigation()

  function handleCashout(method: CashoutMethod) {
    if (!navigation.isFocused()) return
    haptic('medium')
    analytics.trackWithProperties(event, { method })
    if (hasEnough) begin(method)
    else sheet.current?.open()
  }
  return { sheet, handleCashout }
}
