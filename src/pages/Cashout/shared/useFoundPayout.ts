import { useEffect } from 'react'
import { useStack } from '../../../hooks/navigation'
import { useLoad } from '../../../hooks/useLoad'
import { findOpenPayout } from '../../../store/cashout/cashoutOperations'

/**
 * Shows the outcome of a payout that the user has not seen: the answer came too late or never, or the app was closed
 * first. For Home, which looks at each visit.
 */
export function useFoundPayout() {
  const stack = useStack()
  const { data: payout } = useLoad(findOpenPayout)

  useEffect(() => {
    if (!payout) return
    const { isInReview, link } = payout
    stack.navigate('Cashout', { screen: 'CashoutSuccessPage', params: { isCashoutInReview: isInReview, link } })
  }, [payout, stack])
}
