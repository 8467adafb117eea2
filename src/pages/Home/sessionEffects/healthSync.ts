import { readAssignment } from '../../../api/assignments'
import type { HealthSource, HealthSourceType } from '../../../api/records/health'
import type { AppDispatch, AppThunk } from '../../../store/createAppAsyncThunk'
import { fresh } from '../../../store/freshFetch'
import {
  getIsAppleHealthLocallyLinked,
  getIsGoogleFitLocallyLinked,
  getRequiredPermissionsForGoogleFit,
} from '../../../store/health/healthAccessOperations'
import { getHealthSources } from '../../../store/health/healthOperations'
import { GOOGLE_FIT_PERMISSIONS } from '../../../store/health/healthPermissions'
import { healthUnlink, linkedSource, metricsDueToday } from '../../../store/health/healthRules'
import { uploadMetrics } from '../../../store/health/uploadMetrics'
import { findOwed } from '../../../store/owed/owedRules'
import { getPolicyAuths } from '../../../store/policyAuthorization/policyAuthorizationOperations'
import type { RootState } from '../../../store/rootReducer'
import { os } from '../../../utils/platform'

// Both syncs reject when the sources cannot be read, or the user leaves before the uploads.

export const syncAppleHealthKit = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (os !== 'ios' || !isOn(getState(), 'HEALTH_KIT_EXPERIMENT')) return
  const source = await dispatch(fetchLinkedSource('AppleHealth'))
  const isLinkedHere = await dispatch(getIsAppleHealthLocallyLinked()).unwrap()
  if (source && isLinkedHere) await uploadDueMetrics(dispatch, source)
}

export const syncGoogleFit =
  ({ requestPermissions }: { requestPermissions: boolean }): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (os !== 'android' || !isOn(getState(), 'GOOGLE_FIT_EXPERIMENT')) return
    const source = await dispatch(fetchLinkedSource('GoogleFit'))
    if (source && requestPermissions)
      await dispatch(getRequiredPermissionsForGoogleFit(GOOGLE_FIT_PERMISSIONS)).unwrap()
    const isLinkedHere = await dispatch(getIsGoogleFitLocallyLinked()).unwrap()
    if (source && isLinkedHere) await uploadDueMetrics(dispatch, source)
  }

const isOn = ({ experiment }: RootState, name: string) =>
  readAssignment(experiment.experimentsV2[name]).isExperimentEnabled

// Never the answer to an earlier request: it would not show what has been uploaded since.
const fetchLinkedSource =
  (type: HealthSourceType): AppThunk<Promise<HealthSource | undefined>> =>
  async (dispatch, getState) => {
    const sources = await dispatch(fresh(getHealthSources())).unwrap()
    // Whoever has switched it off is not asked for access again, even if the server does not know it yet.
    return findOwed(getState(), healthUnlink(type)) ? undefined : linkedSource(sources, type)
  }

async function uploadDueMetrics(dispatch: AppDispatch, source: HealthSource) {
  const due = metricsDueToday(source)
  if (due.length === 0) return
  // The research consent may have been withdrawn on another phone.
  await dispatch(getPolicyAuths())
  const pulls = due.map((healthMetric) => ({ healthMetric, isHistoricalPull: false }))
  await dispatch(uploadMetrics(source.source, pulls))
}
