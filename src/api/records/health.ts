import * as v from 'valibot'
import { flag, listOf, listOrEmpty, named, number, record, required, type Infer } from '../fields'

export const HealthSourceType = { APPLE_HEALTH: 'AppleHealth', GOOGLE_FIT: 'GoogleFit' } as const
export type HealthSourceType = (typeof HealthSourceType)[keyof typeof HealthSourceType]

export const HealthSourceMetric = {
  StepCount: 'StepCount',
  ActiveEnergyBurned: 'ActiveEnergy',
  Workout: 'Workout',
  InsulinDelivery: 'InsulinDelivery',
  Weight: 'Weight',
  Height: 'Height',
  BloodPressure: 'BloodPressure',
  DietaryEnergy: 'DietaryEnergy',
} as const
export type HealthSourceMetric = (typeof HealthSourceMetric)[keyof typeof HealthSourceMetric]

/** One metric that the server wants uploaded. It may name others than the app knows. */
const HealthMetric = record({
  id: required.id,
  HealthSourceId: required.id,
  metric: named<HealthSourceMetric>(),
  lastSyncDate: v.fallback(v.nullish(required.text), undefined),
  /** How far the first, historical pull goes back. */
  lookbackDays: number,
  historicalPullComplete: flag,
})
export type HealthMetric = Infer<typeof HealthMetric>

export const HealthSource = record({
  id: required.id,
  source: named<HealthSourceType>(),
  /** It was linked once and is not any more. */
  isDeleted: flag,
  healthMetrics: listOrEmpty(HealthMetric),
})
export type HealthSource = Infer<typeof HealthSource>

export const HealthSources = listOf(HealthSource)

export type HealthMetricsUpload = {
  healthMetricId: HealthMetric['id']
  healthSourceId: HealthSource['id']
  metrics: unknown[]
  isHistoricPull: boolean
}

const HealthWeeklyReward = record({ createdAt: required.text })
export type HealthWeeklyReward = Infer<typeof HealthWeeklyReward>

export const HealthWeeklyRewardsAnswer = listOf(HealthWeeklyReward)
