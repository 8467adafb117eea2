import { CommonActions } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import type { CashoutMethod } from '../../api/records/cashout'
import { useStack, type Stack } from '../../hooks/navigation'
import { useHoldLinks } from '../../hooks/useHoldLinks'
import { findOpenPayout } from '../../store/cashout/cashoutOperations'
import type { FoundPayout } from '../../store/cashout/payOnce'
import { useAppDispatch, useAppSelector, useAppStore } from '../../store/hooks'
import { SECOND } from '../../utils/time'

const LOOK_AGAIN_EVERY = 4 * SECOND

export type Order = { method: CashoutMethod; receiver: string }
export type Outcome = { isCashoutInReview: boolean; link: string }

type Step = {
  /** Nothing that the user has started is under way. */
  isAtRest: boolean
  /** The page still has work to do with the answer of its payout call. */
  isFinishing?: boolean
  /** A payout that was left open has turned up. */
  onFound?: () => void
}

export const outcomeOf = ({ isInReview, link }: FoundPayout): Outcome => ({ isCashoutInReview: isInReview, link })

/** The success page stands alone: no way back leads to a page that offers to pay out. */
export function showSuccessPage(stack: Stack, order: Order, outcome: Outcome) {
  const routes = [{ name: 'CashoutSuccessPage', params: { ...order, ...outcome } }]
  // The stack keeps its key, or a browser's history would keep the pages that are gone.
  stack.dispatch((state) => CommonActions.reset({ ...state, index: 0, routes }))
}

/**
 * For a page that sends a payout call. It cannot be left while the call runs, or nobody would tell its outcome. While
 * that outcome is open and the page `isAtRest`, it keeps reading the past cash-outs until they tell.
 */
export function usePayoutStep(order: Order, { isAtRest, isFinishing = false, onFound }: Step) {
  const stack = useStack()
  const store = useAppStore()
  const dispatch = useAppDispatch()
  const isPayoutOpen = useAppSelector((state) => state.cashout.isPayoutOpen)
  const isPayingOut = useAppSelector((state) => state.cashout.isPayingOut)
  const hasOutcome = useRef(false)
  useHoldLinks(!isAtRest || isPayoutOpen)

  // From the store itself: the page moves on before it is drawn again.
  const mustStay = useEffectEvent(() => !hasOutcome.current && (isFinishing || store.getState().cashout.isPayingOut))
  useEffect(() => stack.addListener('beforeRemove', (removal) => mustStay() && removal.preventDefault()), [stack])

  function showOutcome(outcome: Outcome) {
    hasOutcome.current = true
    showSuccessPage(stack, order, outcome)
  }

  /** True when a payout that was left open has turned up, and its success page shows. */
  async function showIfFound() {
    const action = await dispatch(findOpenPayout())
    const payout = findOpenPayout.fulfilled.match(action) && action.payload
    if (!payout) return false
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

  return { isHeld: isPayingOut || isFinishing, isPayoutOpen, showOutcome, showIfFound }
}
