import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { messageOf } from '../../api/ApiError'
import {
  HealthSource,
  HealthSources,
  HealthSourceType,
  HealthWeeklyRewardsAnswer,
  type HealthMetric,
  type HealthMetricsUpload,
} from '../../api/records/health'
import { GoogleFit } from '../../native/GoogleFit'
import { forSameUser, sameUser } from '../../utils/sameUser'
import { createTurns } from '../../utils/turns'
import { createAppAsyncThunk, createCancellableAsyncThunk } from '../createAppAsyncThunk'
import { upload } from '../dataGate/dataGate'
import { askGate } from '../dataGate/dataGateRules'
import { isAutomaticRepeat } from '../freshFetch'
import { findOwed, ownReports } from '../owed/owedRules'
import { forgetOwed } from '../owed/untilAnswered'
import { isOutcomeOpen, mayBeLinked, mayBeUnlinked, sendOnce } from '../sendOnce'
import { retrieveMetricsFromGoogleFit, retrieveMetricsFromHealthKit } from './healthReading'
import { HEALTH_NAME, healthUnlink, linkedSource } from './healthRules'

/** These operations reject without a message: the page chooses one. */
type NoReason = Record<string, never>

const trackFailure = (event: string, failure: unknown) =>
  analytics.trackWithProperties(event, { error: messageOf(failure) })

const fetchSources = async () => (await apiClient.get('/health/sources', { schema: HealthSources })).data

/** It has a request window, because Home's sync and the cards of a page ask for the sources at the same time. */
export const getHealthSources = createCancellableAsyncThunk<'getHealthSources', HealthSource[], NoReason>(
  'getHealthSources',
  async (_, { dispatch, getState, rejectWithValue, extra }) => {
    const owedBefore = ownReports(getState())
    try {
      const sources = await fetchSources()
      // If the link has ended already, an unlink that is still owed would end the next link.
      for (const type of Object.values(HealthSourceType)) {
        const owed = findOwed(getState(), healthUnlink(type))
        if (owed && owedBefore.includes(owed) && !linkedSource(sources, type)) dispatch(forgetOwed(owed))
      }
      return sources
    } catch (failure) {
      if (!isAutomaticRepeat(extra)) trackFailure('[Healthkit] Healthkit get sources error', failure)
      return rejectWithValue({})
    }
  },
  { secondsElapsedBetweenRequests: 3 },
)

const inTurn = createTurns()

let unlinks = 0

/** Call it when a link begins. The function tells whether the user has left or has unlinked since. */
export function followHealthLink() {
  const same = sameUser()
  const before = unlinks
  return () => same() && unlinks === before
}

/** Resolves once no link is being made or ended. */
export const linkChangesEnded = () => inTurn(() => Promise.resolve()).catch(() => {})

type LinkCall = { path: string; event: string; platform: HealthSourceType }

const linkOperation = (type: string, { path, event, platform }: LinkCall) =>
  createAppAsyncThunk<HealthSource, void, NoReason>(
    type,
    async (_, { dispatch, getState, rejectWithValue }) => {
      // A source that is linked again is not switched off any more.
      dispatch(forgetOwed(healthUnlink(platform)))
      const earlier = linkedSource(getState().health.sources, platform)
      const isWanted = followHealthLink()
      function expectWanted() {
        if (!isWanted()) throw new Error('The source was unlinked meanwhile')
      }
      try {
        const result = await sendOnce({
          send: () =>
            inTurn(async () => {
              expectWanted()
              return (await apiClient.post(path, undefined, { schema: HealthSource })).data
            }),
          // An earlier link is there whether or not this call has worked.
          find: async () => (earlier ? undefined : linkedSource(await fetchSources(), platform)),
          findAfterRefusal: true,
          ifOpen: mayBeLinked(HEALTH_NAME[platform]),
        })
        expectWanted()
        analytics.trackWithProperties(`${event} success`, { result })
        return result
      } catch (failure) {
        trackFailure(`${event} error`, failure)
        if (isOutcomeOpen(failure) && isWanted()) throw failure
        return rejectWithValue({})
      }
    },
    { changesBalance: true, outdates: () => [getHealthSources] },
  )

/** With `isQuiet`, no dialog tells that the outcome is open. */
const unlinkOperation = (type: string, { path, event, platform }: LinkCall, afterwards?: () => void) =>
  createAppAsyncThunk<HealthSource, { isQuiet: true } | undefined, NoReason>(
    type,
    async (options, { dispatch, rejectWithValue }) => {
      unlinks++
      try {
        // All of it in one turn, or it would take away the access of a link that is made meanwhile.
        return await inTurn(async () => {
          const result = await sendOnce({
            send: async () => (await apiClient.post(path, undefined, { schema: HealthSource, repeatable: true })).data,
            async find() {
              const sources = await fetchSources()
              return linkedSource(sources, platform) ?? sources.find(({ source }) => source === platform)
            },
            findAfterRefusal: true,
            ifOpen: options?.isQuiet ? undefined : mayBeUnlinked(HEALTH_NAME[platform]),
          })
          if (!result.isDeleted) throw new Error('The link is still there')
          dispatch(forgetOwed(healthUnlink(platform)))
          analytics.trackWithProperties(`${event} success`, { result })
          afterwards?.()
          return result
        })
      } catch (failure) {
        trackFailure(`${event} error`, failure)
        if (isOutcomeOpen(failure)) throw failure
        return rejectWithValue({})
      }
    },
    { outdates: () => [getHealthSources] },
  )

export const saveAppleHealthKitConnection = linkOperation('saveAppleHealthKitConnection', {
  path: '/health/applehealth/connect',
  event: '[Healthkit] Healthkit save connection',
  platform: 'AppleHealth',
})

export const saveGoogleFitConnection = linkOperation('saveGoogleFitConnection', {
  path: '/health/googlefit/connect',
  event: '[GoogleFit] GoogleFit save connection',
  platform: 'GoogleFit',
})

export const disconnectAppleHealthKitConnection = unlinkOperation('disconnectAppleHealthKitConnection', {
  path: '/health/applehealth/disconnect',
  event: '[Healthkit] Healthkit disconnect',
  platform: 'AppleHealth',
})

export const disconnectGoogleFitConnection = unlinkOperation(
  'disconnectGoogleFitConnection',
  { path: '/health/googlefit/disconnect', event: '[GoogleFit] GoogleFit disconnect', platform: 'GoogleFit' },
  () => GoogleFit.disconnect(),
)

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
  createAppAsyncThunk(type, async ({ limit, page }: { limit: number; page: number }, { extra }) => {
    try {
      const options = { params: { limit, page }, schema: HealthWeeklyRewardsAnswer }
      return (await apiClient.get(path, options)).data
    } catch (failure) {
      if (!isAutomaticRepeat(extra))
        analytics.trackWithProperties(`[Healthkit] ${type} Error`, { err: messageOf(failure) })
      throw failure
    }
  })

export const getAppleHealthWeeklyTasks = weeklyRewards('getAppleHealthWeeklyTasks', '/health/applehealth/weeklyrewards')
export const getGoogleFitWeeklyTasks = weeklyRewards('getGoogleFitWeeklyTasks', '/health/googlefit/weeklyrewards')
