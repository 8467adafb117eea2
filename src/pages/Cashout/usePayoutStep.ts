import { CommonActions } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { CashoutMethod } from '../../api/records/cashout'
import { useStack, whenInFront, type Stack } from '../../hooks/navigation'
import { useHasWaited } from '../../hooks/useHasWaited'
import { useHoldLinks } from '../../hooks/useHoldLinks'
import { findOpenPayout } from '../../store/cashout/cashoutOperations'
import type { FoundPayout } from '../../store/cashout/payOnce'
import { useAppDispatch, useAppSelector, useAppStore } from '../../store/hooks'
import { SECOND } from '../../utils/time'

const LOOK_AGAIN_EVERY = 4 * SECOND
const EXPLAIN_AFTER = 15 * SECOND

export type Order = { method: CashoutMethod; receiver: string }
export type Outcome = {
  isCashoutInReview: boolean
  link: string
  /** The success page opens the link at once. */
  opensLink?: boolean
}

type Step = {
  /** No user action is in progress. */
  isAtRest: boolean
  /** The page is still handling the response to its payout call. */
  isFinishing?: boolean
  /** A payout with an unknown outcome has been found in the past cash-outs. */
  onFound?: () => void
}

export const outcomeOf = ({ isInReview, link }: FoundPayout): Outcome => ({ isCashoutInReview: isInReview, link })

/** Resets the stack to the success page, so that going back cannot reach a page that offers to pay out. */
export function showSuccessPage(stack: Stack, order: Order, outcome: Outcome) {
  const routes = [{ name: 'CashoutSuccessPage', params: { ...order, ...outcome } }]
  // Keep the stack's key, or the browser's history would keep the removed pages.
  whenInFront(stack, () => stack.dispatch((state) => CommonActions.reset({ ...state, index: 0, routes })))
}

/**
 * For a page that sends a payout call. Blocks leaving while the call runs, so that the user sees its outcome. While the
 * outcome is unknown and the page `isAtRest`, it polls the past cash-outs.
 */
export function usePayoutStep(order: Order, { isAtRest, isFinishing = false, onFound }: Step) {
  const stack = useStack()
  const store = useAppStore()
  const dispatch = useAppDispatch()
  const isPayoutOpen = useAppSelector((state) => state.cashout.isPayoutOpen)
  const isPayingOut = useAppSelector((state) => state.cashout.isPayingOut)
  const isSlow = useHasWaited(EXPLAIN_AFTER, isPayingOut)
  const hasOutcome = useRef(false)

  // Also while it looks for a payout: the store learns of one that is found before the success page opens.
  const [isLooking, setLooking] = useState(false)
  useHoldLinks(!isAtRest || isPayoutOpen || isLooking)

  // Read from the store directly: the page navigates before it re-renders.
  const blocksLeaving = useEffectEvent(
    () => !hasOutcome.current && (isFinishing || store.getState().cashout.isPayingOut),
  )
  useEffect(() => stack.addListener('beforeRemove', (removal) => blocksLeaving() && removal.preventDefault()), [stack])

  function showOutcome(outcome: Outcome) {
    hasOutcome.current = true
    showSuccessPage(stack, order, outcome)
  }

  /** True if a payout with an unknown outcome was found and its success page is shown. */
  async function showIfFound() {
    setLooking(true)
    const action = await dispatch(findOpenPayout())
    const payout = findOpenPayout.fulfilled.match(action) && action.payload
    if (hasOutcome.current) return false
    if (!payout) {
      setLooking(false)
      return false
    }
    onFound?.()
    showOutcome(outcomeOf(payout))
    return true
  }

  const lookAgain = useEffectEvent(showIfFound)
  useEffect(() => {
    if (!isPayoutOpen || !isAtRest) return
    const timer = setInterval(() => void lookAgain(), LOOK_AGAIN_EVERY)
    return () => clearInterval(timer)
  }, [isPayoutOpen, isAtRest])

  const notice = isSlow ? 'payoutIsSlow' : isPayoutOpen ? 'payoutIsOpen' : undefined
  return { isHeld: isPayingOut || isFinishing, notice, showOutcome, showIfFound } as const
}
