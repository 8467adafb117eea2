import { useEffect } from 'react'
import { useDealExperience, useRoktReceiptScanOfferExperiment } from '../../hooks/experiments/useRoktDealExperiments'
import { useStack } from '../../hooks/navigation'
import { useAppDispatch, useAppStore } from '../../store/hooks'
import { getUserAttributes } from '../../store/userAttributes/userAttributesOperations'
import { dealParams } from '../Deals/shared/dealParams'

/** Returns the function that opens the deal after a scan, while that deal is live. */
export function useScanDeal() {
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const stack = useStack()
  const { isRoktReceiptScanOfferExperimentEnabled: isEnabled, showActiveDealState } =
    useRoktReceiptScanOfferExperiment()
  const experience = useDealExperience()

  useEffect(() => void dispatch(getUserAttributes()), [dispatch, isEnabled])

  function openDeal() {
    const state = store.getState()
    stack.navigate('ReceiptScanRoktDealPage', {
      ...dealParams(state, experience),
      hasSeenReceiptScanDeal: state.rokt.hasSeenReceiptScanDeal,
      receipt: state.receipts.userScannedReceipt,
    })
  }

  return isEnabled && showActiveDealState ? openDeal : undefined
}
