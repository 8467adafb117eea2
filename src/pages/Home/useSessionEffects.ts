import { useEffect, useMemo } from 'react'
import { onReturnToApp } from '../../hooks/appStateEffects'
import { useGoogleFitExperiment } from '../../hooks/experiments/useGoogleFitExperiment'
import { useHealthKitExperiment } from '../../hooks/experiments/useHealthKitExperiment'
import { withGrowingGaps } from '../../hooks/growingGaps'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { postOpenRefusals } from '../../store/policyAuthorization/policyAuthorizationOperations'
import { openRefusals } from '../../store/policyAuthorization/refusalRules'
import { SECOND } from '../../utils/time'
import { mayUploadAppUsage } from './sessionEffects/appUsage'
import { startAttribution } from './sessionEffects/attribution'
import { refreshBankFees } from './sessionEffects/bankFees'
import { createSessionEffects } from './sessionEffects/sessionEffects'

/** Schedules the session effects. They start in this order, and none waits for another. */
export function useSessionEffects() {
  const dispatch = useAppDispatch()
  const work = useMemo(() => createSessionEffects(dispatch), [dispatch])
  // At a cold start the experiments arrive after Home has mounted, so both health syncs wait for theirs.
  const { isHealthKitExperimentEnabled } = useHealthKitExperiment()
  const { isGoogleFitExperimentEnabled } = useGoogleFitExperiment()
  const hasAppUsageConsent = useAppSelector(mayUploadAppUsage)
  const bankFeesFetchedAt = useAppSelector((state) => state.bankFees.lastFetchDate)
  const userId = useAppSelector((state) => state.auth.currentUser.id)
  const hasOpenRefusals = useAppSelector((state) => openRefusals(state).length > 0)

  useEffect(() => {
    if (isHealthKitExperimentEnabled) void work.syncAppleHealthKit()
  }, [work, isHealthKitExperimentEnabled])
  useEffect(() => work.onMount(), [work])
  useEffect(() => {
    if (isGoogleFitExperimentEnabled) void work.syncGoogleFit({ requestPermissions: true })
  }, [work, isGoogleFitExperimentEnabled])
  useEffect(() => onReturnToApp(() => void work.onForeground()), [work])
  useEffect(() => {
    if (hasAppUsageConsent) void work.uploadAppUsage()
  }, [work, hasAppUsageConsent])
  useEffect(() => void dispatch(refreshBankFees(bankFeesFetchedAt)), [dispatch, bankFeesFetchedAt])
  useEffect(
    () => (hasOpenRefusals ? withGrowingGaps(5 * SECOND, () => dispatch(postOpenRefusals())) : undefined),
    [dispatch, hasOpenRefusals],
  )
  useEffect(() => (userId === null ? undefined : startAttribution(userId)), [userId])
}
