import { useEffect } from 'react'
import {
  useRoktClaimFeedOfferExperimentRaw,
  useRoktReceiptScanOfferExperiment,
} from '../../hooks/experiments/useRoktDealExperiments'
import { useStack } from '../../hooks/navigation'
import { useAppDispatch, useAppStore } from '../../store/hooks'
import { getUserAttributes } from '../../store/userAttributes/userAttributesOperations'

/** Returns the function that opens the deal after a scan, while that deal is live. */
export function useScanDeal() {
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const stack = useStack()
  const { isRoktReceiptScanOfferExperimentEnabled: isEnabled, showActiveDealState } =
    useRoktReceiptScanOfferExperiment()
  const claimFeed = useRoktClaimFeedOfferExperimentRaw()

  useEffect(() => void dispatch(getUserAttributes()), [dispatch, isEnabled])

  function openDeal() {
    const { auth, policyAuthorization, receipts, rokt, userAttributes } = store.getState()
    stack.navigate('ReceiptScanRoktDealPage', {
      currentUser: auth.currentUser,
      policyAuthorization,
      date_of_birth: userAttributes.date_of_birth,
      sex: userAttributes.sex,
      hasSeenReceiptScanDeal: rokt.hasSeenReceiptScanDeal,
      receipt: receipts.userScannedReceipt,
      experience: claimFeed.isExperimentEnabled ? claimFeed.cohort : undefined,
    })
  }

  return isEnabled && showActiveDealState ? openDeal : undefined
}
