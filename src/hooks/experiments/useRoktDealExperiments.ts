import type { ActionCreatorWithPayload } from '@reduxjs/toolkit'
import { useEffect } from 'react'
import { consentsForPartners } from '../../store/dataGate/dataGateRules'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { dealOffer, roktSharingLevel } from '../../store/rokt/roktRules'
import {
  saveClaimFeedDealStartDate,
  saveDealStartDate,
  saveReceiptScanDealStartDate,
  type OpenedField,
  type StartField,
} from '../../store/rokt/roktSection'
import { useExperiment } from './useExperiment'

export const RoktClaimFeedExperimentCohort = {
  CONTROL: 'control',
  WITH_CREDIT_CARD_PLACEMENT: 'withCreditCardPlacement',
  WITHOUT_CREDIT_CARD_PLACEMENT: 'withoutCreditCardPlacement',
} as const

type Deal = { shift: number; start: StartField; opened: OpenedField; save: ActionCreatorWithPayload<string> }

const DEALS = {
  weekly: { shift: 0, start: 'dealStartDateNew', opened: 'hasClickedOnDeal', save: saveDealStartDate },
  receiptScan: {
    shift: 3,
    start: 'receiptScanDealStartDateNew',
    opened: 'hasSeenReceiptScanDeal',
    save: saveReceiptScanDealStartDate,
  },
  claimFeed: {
    shift: 5,
    start: 'claimFeedDealStartDate',
    opened: 'hasSeenClaimFeedDeal',
    save: saveClaimFeedDealStartDate,
  },
} satisfies Record<string, Deal>

function useDealWindow({ shift, start, opened, save }: Deal, { isOn, days }: { isOn: boolean; days: number }) {
  const dispatch = useAppDispatch()
  const signedUpAt = useAppSelector(({ auth }) => auth.currentUser.createdAt)
  const level = useAppSelector((state) => roktSharingLevel(consentsForPartners(state), state.auth.currentUser.id))
  const savedStart = useAppSelector(({ rokt }) => rokt[start])
  const wasOpened = useAppSelector(({ rokt }) => rokt[opened])

  const isEligible = isOn && level !== 'NONE'
  const { startDate, hoursRemaining } = dealOffer({ isEligible, shift, days, signedUpAt, savedStart, wasOpened })

  useEffect(() => {
    if (startDate && startDate !== savedStart) dispatch(save(startDate))
  }, [dispatch, save, startDate, savedStart])

  return { isEligible, showActiveDealState: startDate !== undefined, hoursRemaining }
}

function useRoktClaimFeedOfferExperimentRaw() {
  const { isExperimentEnabled, cohortName } = useExperiment('ROKT_CLAIM_FEED_OFFER_EXPERIMENT')
  return { isExperimentEnabled, cohort: cohortName }
}

/** The `experience` attribute of every placement. */
export function useDealExperience() {
  const { isExperimentEnabled, cohort } = useRoktClaimFeedOfferExperimentRaw()
  return isExperimentEnabled ? cohort : undefined
}

const useHasClaimFeedDeal = () =>
  useRoktClaimFeedOfferExperimentRaw().cohort === RoktClaimFeedExperimentCohort.WITH_CREDIT_CARD_PLACEMENT

export function useRoktWeeklyDealExperiment() {
  const { isEligible, ...window } = useDealWindow(DEALS.weekly, { isOn: true, days: 3 })
  return { isRoktWeeklyDealExperimentEnabled: isEligible, ...window }
}

export function useRoktReceiptScanOfferExperiment() {
  const isOn = useExperiment('ROKT_RECEIPT_SCAN_OFFER_EXPERIMENT').isExperimentEnabled
  // Its third day goes to the claim-feed deal, where there is one.
  const days = useHasClaimFeedDeal() ? 2 : 3
  const { isEligible, ...window } = useDealWindow(DEALS.receiptScan, { isOn, days })
  return { isRoktReceiptScanOfferExperimentEnabled: isEligible, ...window }
}

export function useRoktClaimFeedOfferExperiment() {
  const { isEligible, ...window } = useDealWindow(DEALS.claimFeed, { isOn: useHasClaimFeedDeal(), days: 2 })
  return { isRoktClaimFeedOfferExperimentEnabled: isEligible, ...window }
}
