import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { messageOf } from '../../api/ApiError'
import {
  HealthSource,
  HealthSources,
  HealthWeeklyRewardsAnswer,
  type HealthMetric,
  type HealthMetricsUpload,
  type HealthSourceType,
} from '../../api/records/health'
import { GoogleFit } from '../../native/GoogleFit'
import { forSameUser } from '../../utils/sameUser'
import { createTurns } from '../../utils/turns'
import { createAppAsyncThunk } from '../createAppAsyncThunk'
import { upload } from '../dataGate/dataGate'
import { askGate } from '../dataGate/dataGateRules'
import { forgetOwed } from '../owed/untilAnswered'
import { isOutcomeOpen, mayBeLinked, mayBeUnlinked, sendOnce } from '../sendOnce'
import { retrieveMetricsFromGoogleFit, retrieveMetricsFromHealthKit } from './healthReading'
import { HEALTH_NAME, linkedSource, unlinkReport } from './healthRules'

/** These operations reject without a message: the page chooses one. */
type NoReason = Record<string, never>

const fetchSources = async () => (await apiClient.get('/health/sources', { schema: HealthSources })).data

export const getHealthSources = createAppAsyncThunk<HealthSource[], void, NoReason>(
  'getHealthSources',
  async (_, { rejectWithValue }) => {
    try {
      return await fetchSources()
    } catch (failure) {
      analytics.trackWithProperties('[Healthkit] Healthkit get sources error', { error: messageOf(failure) })
      return rejectWithValue({})
    }
  },
)

const inTurn = createTurns()

/** Resolves once no link is being made or ended. */
export const linkChangesEnded = () => inTurn(() => Promise.resolve()).catch(() => {})

/** With `isQuiet` an open outcome is not shown. */
type LinkChange = {
  path: string
  event: string
  platform: HealthSourceType
  isUnlink?: true
  afterwards?: () => void
}

const changeOfLink = (type: string, { path, event, platform, isUnlink, afterwards }: LinkChange) =>
  createAppAsyncThunk<HealthSource, { isQuiet: true } | undefined, NoReason>(
    type,
    async (options, { dispatch, rejectWithValue }) => {
      // A source that is linked again is not switched off any more.
      if (!isUnlink) dispatch(forgetOwed(unlinkReport(platform)))
      try {
        const result = await sendOnce({
          send: () =>
            inTurn(
              async () => (await apiClient.post(path, undefined, { schema: HealthSource, repeatable: isUnlink })).data,
            ),
          async find() {
            const sources = await fetchSources()
            const linked = linkedSource(sources, platform)
            return isUnlink ? (linked ?? sources.find(({ source }) => source === platform)) : linked
          },
          ifOpen: options?.isQuiet ? undefined : (isUnlink ? mayBeUnlinked : mayBeLinked)(HEALTH_NAME[platform]),
        })
        if (isUnlink && !result.isDeleted) throw new Error('The link is still there')
        analytics.trackWithProperties(`${event} success`, { result })
        afterwards?.()
        return result
      } catch (failure) {
        analytics.trackWithProperties(`${event} error`, { error: messageOf(failure) })
        if (isOutcomeOpen(failure)) throw failure
        return rejectWithValue({})
      }
    },
    { changesBalance: isUnlink ? undefined : true, outdates: () => [getHealthSources] },
  )

export const saveAppleHealthKitConnection = changeOfLink('saveAppleHealthKitConnection', {
  path: '/health/applehealth/connect',
  event: '[Healthkit] Healthkit save connection',
  platform: 'AppleHealth',
})

export const saveGoogleFitConnection = changeOfLink('saveGoogleFitConnection', {
  path: '/health/googlefit/connect',
  event: '[GoogleFit] GoogleFit save connection',
  platform: 'GoogleFit',
})

export const disconnectAppleHealthKitConnection = changeOfLink('disconnectAppleHealthKitConnection', {
  path: '/health/applehealth/disconnect',
  event: '[Healthkit] Healthkit disconnect',
  platform: 'AppleHealth',
  isUnlink: true,
})

export const disconnectGoogleFitConnection = changeOfLink('disconnectGoogleFitConnection', {
  path: '/health/googlefit/disconnect',
  event: '[GoogleFit] GoogleFit disconnect',
  platform: 'GoogleFit',
  isUnlink: true,
  afterwards: () => GoogleFit.disconnect(),
})

export type Pull = { healthMetric: HealthMetric; isHistoricalPull: boolean }

const metricUpload = (type: string, retrieve: typeof retrieveMetricsFromHealthKit, kind: 'appleHealth' | 'googleFit') =>
  createAppAsyncThunk<void, Pull, NoReason>(type, async (pull, { dispatch, getState, rejectWithValue }) => {
    const about = { userId: getState().auth.currentUser.id }
    if (askGate(getState(), kind, about) === 'no') return rejectWithValue({})

    const { healthMetric, isHistoricalPull } = pull
    const metrics = await forSameUser(retrieve(healthMetric, isHistoricalPull))
    // An empty upload would mark these days as synced, and they would never be read again.
    if (!metrics) return rejectWithValue({})

    const body: HealthMetricsUpload = {
      healthMetricId: healthMetric.id,
      healthSourceId: healthMetric.HealthSourceId,
      metrics,
      isHistoricPull: isHistoricalPull,
    }
    try {
      await dispatch(upload(kind, about, body, { repeatable: true }))
    } catch {
      return rejectWithValue({})
    }
  })

export const fetchAndSaveAppleHealthKitMetrics = metricUpload(
  'fetchAndSaveAppleHealthKitMetrics',
  retrieveMetricsFromHealthKit,
  'appleHealth',
)

export const fetchAndSaveGoogleFitMetrics = metricUpload(
  'fetchAndSaveGoogleFitMetrics',
  retrieveMetricsFromGoogleFit,
  'googleFit',
)

/** Pages count from 1. */
const weeklyRewards = (type: string, path: string) =>
  createAppAsyncThunk(type, async ({ limit, page }: { limit: number; page: number }) => {
    try {
      const options = { params: { limit, page }, schema: HealthWeeklyRewardsAnswer }
      return (await apiClient.get(path, options)).data
    } catch (failure) {
      analytics.trackWithProperties(`[Healthkit] ${type} Error`, { err: messageOf(failure) })
      throw failure
    }
  })

export const getAppleHealthWeeklyTasks = weeklyRewards('getAppleHealthWeeklyTasks', '/health/applehealth/weeklyrewards')
export const getGoogleFitWeeklyTasks = weeklyRewards('getGoogleFitWeeklyTasks', '/health/googlefit/weeklyrewards')
