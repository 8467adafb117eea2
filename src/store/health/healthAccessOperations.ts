// What the phone itself allows. None of these rejects: a failure reads as "no access".
import { analytics } from '../../analytics/analytics'
import { describeFailure } from '../../api/ApiError'
import { GoogleFit } from '../../native/GoogleFit'
import { getStepCountPromise, initHealthKitPromise, type HealthKitPermissionSet } from '../../native/HealthKit'
import { addDays } from '../../utils/dates'
import { forSameUser } from '../../utils/sameUser'
import { createAppAsyncThunk } from '../createAppAsyncThunk'
import { isActionPendingOrRecent } from '../pendingRequests/pendingRequestsRules'
import type { RootState } from '../rootReducer'
import { followHealthLink } from './healthOperations'

/** HealthKit does not reveal what the user granted, so readable steps from yesterday count as access. */
async function passesStepCountTest(events: { passed: string; failed: string }) {
  const steps = await forSameUser(getStepCountPromise({ date: addDays(Date.now(), -1).toISOString() }))
  const passed = (steps?.value ?? 0) > 0
  if (passed) analytics.trackWithProperties(events.passed, { isStepCountProxy: true })
  else analytics.trackWithProperties(events.failed, { isStepCountProxy: true, customError: 'Step count value is 0' })
  return passed
}

const report = (event: string, failure: unknown) =>
  analytics.trackWithProperties(event, { error: describeFailure(failure) })

export const getIsAppleHealthLocallyLinked = createAppAsyncThunk('getIsAppleHealthLocallyLinked', async () => {
  try {
    return await passesStepCountTest({
      passed: '[Healthkit] Healthkit locally linked',
      failed: '[Healthkit] Healthkit not locally linked',
    })
  } catch (failure) {
    report('[Healthkit] Healthkit local link check failed', failure)
    return false
  }
})

export const getRequiredPermissionsForHealthkit = createAppAsyncThunk(
  'getRequiredPermissionsForHealthkit',
  async (set: HealthKitPermissionSet) => {
    try {
      await forSameUser(initHealthKitPromise(set))
      const passed = await passesStepCountTest({
        passed: '[Healthkit] Healthkit permission granted',
        failed: '[Healthkit] Healthkit permission not granted',
      })
      return passed ? set.permissions.read : []
    } catch (failure) {
      report('[Healthkit] Healthkit permission denied', failure)
      return []
    }
  },
)

export const getIsGoogleFitLocallyLinked = createAppAsyncThunk('getIsGoogleFitLocallyLinked', async () => {
  try {
    const isLinked = await forSameUser(GoogleFit.testAuthorisation())
    analytics.track(isLinked ? '[GoogleFit] GoogleFit locally linked' : '[GoogleFit] GoogleFit not locally linked')
    return isLinked
  } catch (failure) {
    report('[GoogleFit] GoogleFit local link check failed', failure)
    return false
  }
})

/** Google Fit is authorised for the phone, not for a user. So an authorisation that comes too late is withdrawn. */
async function authorise(scopes: string[]) {
  const isWanted = followHealthLink()
  const answer = await GoogleFit.authorise({ scopes })
  if (isWanted()) return answer
  GoogleFit.disconnect()
  return { success: false, message: 'The user has left or has unlinked Google Fit' }
}

export const getRequiredPermissionsForGoogleFit = createAppAsyncThunk(
  'getRequiredPermissionsForGoogleFit',
  async (scopes: string[]) => {
    try {
      const { success, message } = await forSameUser(authorise(scopes))
      if (success) analytics.track('[GoogleFit] GoogleFit permission granted')
      else analytics.trackWithProperties('[GoogleFit] GoogleFit permission not granted', { error: message })
      return success ? scopes : []
    } catch (failure) {
      report('[GoogleFit] GoogleFit permission grant error', failure)
      return []
    }
  },
)

/** While somebody is asked for access they are linking a source, and an earlier unlink must not be sent. */
export const isAskingForAccess = ({ pendingRequests: { pendingRequests } }: RootState) =>
  [getRequiredPermissionsForHealthkit, getRequiredPermissionsForGoogleFit].some(({ typePrefix }) =>
    isActionPendingOrRecent(typePrefix, pendingRequests, 0),
  )
