import { readAssignment } from '../../../api/assignments'
import type { HealthSource, HealthSourceType } from '../../../api/records/health'
import type { AppDispatch, AppThunk } from '../../../store/createAppAsyncThunk'
import {
  getIsAppleHealthLocallyLinked,
  getIsGoogleFitLocallyLinked,
  getRequiredPermissionsForGoogleFit,
} from '../../../store/health/healthAccessOperations'
import {
  fetchAndSaveAppleHealthKitMetrics,
  fetchAndSaveGoogleFitMetrics,
  getHealthSources,
} from '../../../store/health/healthOperations'
import { GOOGLE_FIT_PERMISSIONS } from '../../../store/health/healthPermissions'
import { metricsDueToday } from '../../../store/health/healthRules'
import { getPolicyAuths } from '../../../store/policyAuthorization/policyAuthorizationOperations'
import type { RootState } from '../../../store/rootReducer'
import { os } from '../../../utils/platform'
import { sameUser } from '../../../utils/sameUser'

// Both syncs reject when the sources cannot be read, or the user leaves before the uploads.

export const syncAppleHealthKit = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (os !== 'ios' || !isOn(getState(), 'HEALTH_KIT_EXPERIMENT')) return
  const source = await fetchLinkedSource(dispatch, 'AppleHealth')
  const isLinkedHere = await dispatch(getIsAppleHealthLocallyLinked()).unwrap()
  if (source && isLinkedHere) await uploadDueMetrics(dispatch, source, fetchAndSaveAppleHealthKitMetrics)
}

export const syncGoogleFit =
  ({ requestPermissions }: { requestPermissions: boolean }): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (os !== 'android' || !isOn(getState(), 'GOOGLE_FIT_EXPERIMENT')) return
    const source = await fetchLinkedSource(dispatch, 'GoogleFit')
    if (source && requestPermissions)
      await dispatch(getRequiredPermissionsForGoogleFit(GOOGLE_FIT_PERMISSIONS)).unwrap()
    const isLinkedHere = await dispatch(getIsGoogleFitLocallyLinked()).unwrap()
    if (source && isLinkedHere) await uploadDueMetrics(dispatch, source, fetchAndSaveGoogleFitMetrics)
  }

const isOn = ({ experiment }: RootState, name: string) =>
  readAssignment(experiment.experimentsV2[name]).isExperimentEnabled

async function fetchLinkedSource(dispatch: AppDispatch, type: HealthSourceType) {
  const sources = await dispatch(getHealthSources()).unwrap()
  return sources.find(({ source, isDeleted }) => source === type && !isDeleted)
}

/** One after the other. A failed upload does not stop the rest. */
async function uploadDueMetrics(
  dispatch: AppDispatch,
  source: HealthSource,
  upload: typeof fetchAndSaveGoogleFitMetrics,
) {
  const same = sameUser()
  const due = metricsDueToday(source)
  // The uploads need the research consent, which may not be loaded yet or may have been withdrawn on another phone.
  if (due.length > 0) await dispatch(getPolicyAuths())
  for (const healthMetric of due) {
    if (same()) await dispatch(upload({ healthMetric, isHistoricalPull: false }))
  }
}
