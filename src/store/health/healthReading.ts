import { analytics } from '../../analytics/analytics'
import { describeFailure } from '../../api/ApiError'
import type { HealthMetric, HealthSourceMetric } from '../../api/records/health'
import { GoogleFit } from '../../native/GoogleFit'
import * as healthKit from '../../native/HealthKit'
import { rejectAfter } from '../../utils/timeouts'
import { windowOfPull } from './healthRules'

const READ_TIMEOUT_MS = 60_000
const MINUTES_A_DAY = 1440
const MOST_SAMPLES = 2000
const MERGED_STEPS = 'com.google.android.gms:estimated_steps'
const UNDETECTED_ACTIVITY = '4'

const HEALTHKIT_METRIC_READERS: Record<HealthSourceMetric, typeof healthKit.getSamplesPromise> = {
  StepCount: healthKit.getDailyStepCountSamplesPromise,
  ActiveEnergy: healthKit.getActiveEnergyBurnedPromise,
  Workout: healthKit.getSamplesPromise,
  InsulinDelivery: healthKit.getInsulinDeliverySamplesPromise,
  Weight: healthKit.getWeightSamplesPromise,
  Height: healthKit.getHeightSamplesPromise,
  DietaryEnergy: healthKit.getEnergyConsumedSamplesPromise,
  BloodPressure: healthKit.getBloodPressureSamplesPromise,
}

/** Height and weight are measured rarely, so the last reading may be older than any pull. */
const LATEST_READERS: Partial<Record<HealthSourceMetric, typeof healthKit.getLatestHeightPromise>> = {
  Height: healthKit.getLatestHeightPromise,
  Weight: healthKit.getLatestWeightPromise,
}

const getHealthkitMetricInputOptions = (healthMetric: HealthMetric, isHistoricalPull: boolean) => ({
  ...windowOfPull(healthMetric, isHistoricalPull),
  period: MINUTES_A_DAY,
  limit: MOST_SAMPLES,
  ...(healthMetric.metric === 'Workout' && { type: healthMetric.metric }),
})

const getGoogleFitMetricInputOptions = (healthMetric: HealthMetric, isHistoricalPull: boolean) => ({
  ...windowOfPull(healthMetric, isHistoricalPull),
  ...(healthMetric.metric === 'StepCount'
    ? ({ bucketUnit: 'DAY', bucketInterval: 1 } as const)
    : ({ bucketUnit: 'SECOND', bucketInterval: 15 } as const)),
})

async function readHealthKit(healthMetric: HealthMetric, isHistoricalPull: boolean): Promise<unknown[]> {
  const { metric } = healthMetric
  const samples = await HEALTHKIT_METRIC_READERS[metric](getHealthkitMetricInputOptions(healthMetric, isHistoricalPull))
  if (Array.isArray(samples) && samples.length > 0) return samples

  const latest = isHistoricalPull ? await LATEST_READERS[metric]?.({}) : undefined
  return latest?.value ? [latest] : []
}

async function readGoogleFit(healthMetric: HealthMetric, isHistoricalPull: boolean): Promise<unknown[]> {
  const options = getGoogleFitMetricInputOptions(healthMetric, isHistoricalPull)
  if (healthMetric.metric === 'StepCount') {
    const sources = await GoogleFit.dailySteps(options)
    return sources.find(({ source }) => source === MERGED_STEPS)?.steps ?? []
  }
  if (healthMetric.metric !== 'Workout') return []

  const activities = await GoogleFit.activities(options)
  return activities
    .filter(({ activity, activityName }) => activity !== UNDETECTED_ACTIVITY && activityName !== 'unknown')
    .map((sample) => ({
      ...sample,
      startDate: new Date(sample.startDate).toISOString(),
      endDate: new Date(sample.endDate).toISOString(),
    }))
}

/** A failed read resolves with `undefined`. An empty list means that the phone holds no samples. */
const reportingFailure =
  (read: typeof readHealthKit, event: string) =>
  (healthMetric: HealthMetric, isHistoricalPull = false) =>
    rejectAfter(READ_TIMEOUT_MS, read(healthMetric, isHistoricalPull), () => new Error('The read timed out')).catch(
      (failure: unknown) => {
        analytics.trackWithProperties(event, { error: describeFailure(failure), isHistoricalPull })
        return undefined
      },
    )

export const retrieveMetricsFromHealthKit = reportingFailure(
  readHealthKit,
  '[Healthkit] HealthKit metric retrieval failed',
)
export const retrieveMetricsFromGoogleFit = reportingFailure(
  readGoogleFit,
  '[GoogleFit] GoogleFit metric retrieval failed',
)
