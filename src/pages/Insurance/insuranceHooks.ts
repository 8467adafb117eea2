import { useCallback, useEffect, useRef, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { useAppStateAwareFocusEffect } from '../../hooks/useAppStateAwareFocusEffect'
import { useLoad } from '../../hooks/useLoad'
import {
  getInsuranceAccounts,
  getInsuranceOffers,
  getInsurancePolicies,
} from '../../store/autoInsurance/autoInsuranceOperations'
import { useAppDispatch, useAppSelector, useHasRead } from '../../store/hooks'
import { sameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { describeAutoPolicy, timeTaken } from './insuranceRules'
import { useAutoInsuranceAccounts } from './shared/useAutoInsuranceAccounts'

export function useAutoInsurancePolicies() {
  const { policies, getAutoInsurancePoliciesRequestStatus: status } = useAppSelector((state) => state.autoInsurance)
  return {
    // Also in the render before the first request, which would otherwise show "$0/mo".
    isPoliciesLoading: status === 'PENDING' || status === 'NOT_STARTED',
    isPoliciesError: status === 'ERROR',
    ...describeAutoPolicy(policies),
  }
}

export function useAutoInsuranceOffers() {
  const { offers = [], getAutoInsuranceOffersRequestStatus: status } = useAppSelector((state) => state.autoInsurance)
  return {
    offers,
    isOffersLoading: status === 'PENDING',
    isOffersError: status === 'ERROR',
    hasNoOffers: (status === 'SUCCESS' || status === 'ERROR') && offers.length === 0,
  }
}

function useOfferTimer() {
  const [isSlow, setSlow] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  const stop = useCallback(() => {
    clearTimeout(timer.current)
    setSlow(false)
  }, [])
  const start = useCallback(() => {
    stop()
    timer.current = setTimeout(() => setSlow(true), 6 * SECOND)
  }, [stop])
  useEffect(() => stop, [stop])

  return { secondsText: isSlow ? 'Hang tight...' : '', start, stop }
}

/** Fetches the latest account's policy and offers at each focus and return to the app, and with `fetchQuotes`. */
export function useFreshQuotes() {
  const dispatch = useAppDispatch()
  const { latestAutoInsuranceAccount: account } = useAutoInsuranceAccounts()
  // Home reads the accounts only for its insurance card, which not everybody has.
  useLoad(getInsuranceAccounts, { refetch: 'never', enabled: !useHasRead(getInsuranceAccounts) })
  const { secondsText, start, stop } = useOfferTimer()

  const fetchQuotes = useCallback(async () => {
    if (!account) return
    if (account.isLinked) void dispatch(getInsurancePolicies())
    const same = sameUser()
    const startedAt = Date.now()
    start()
    await dispatch(getInsuranceOffers())
    stop()
    if (same()) analytics.trackWithProperties('Offers Loaded', { timeTaken: timeTaken(Date.now() - startedAt) })
  }, [account, dispatch, start, stop])
  useAppStateAwareFocusEffect(fetchQuotes)

  return { secondsText, stopTimer: stop, fetchQuotes }
}
