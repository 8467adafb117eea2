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
export type HealthMetric = {
  id: number
  HealthSourceId: number
  metric: HealthSourceMetric
  lastSyncDate?: string | null
  /** How far the first, historical pull goes back. */
  lookbackDays: number
  historicalPullComplete: boolean
}

export type HealthSource = {
  id: number
  source: HealthSourceType
  /** It was linked once and is not any more. */
  isDeleted: boolean
  healthMetrics: HealthMetric[]
}

export type HealthMetricsUpload = {
  healthMetricId: number
  healthSourceId: number
  metrics: unknown[]
  isHistoricPull: boolean
}

export type HealthWeeklyReward = { createdAt: string }

export const readHealthSource = (source: HealthSource): HealthSource => ({
  ...source,
  healthMetrics: source.healthMetrics ?? [],
})
