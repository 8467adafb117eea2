import type { HealthKitPermissionSet } from '../../native/HealthKit'

const toRead = (names: string): HealthKitPermissionSet => ({ permissions: { read: names.trim().split(/\s+/) } })

export const shortPermissionList = toRead(`
  ActiveEnergyBurned BloodPressureDiastolic BloodPressureSystolic EnergyConsumed InsulinDelivery DistanceCycling
  DistanceSwimming DistanceWalkingRunning FlightsClimbed HeartRate RestingHeartRate Height RespiratoryRate
  SleepAnalysis StepCount Steps Weight Workout
`)

export const longPermissionList = toRead(`
  ActiveEnergyBurned BloodGlucose OxygenSaturation BodyTemperature BodyMass BodyMassIndex Vo2Max DateOfBirth
  Electrocardiogram PeakFlow BloodPressureDiastolic BloodPressureSystolic EnergyConsumed InsulinDelivery
  MindfulSession AppleStandTime DistanceCycling DistanceSwimming DistanceWalkingRunning FlightsClimbed HeartRate
  RestingHeartRate HeartRateVariability Height RespiratoryRate SleepAnalysis StepCount Steps WaistCircumference
  Weight Workout Sugar Protein Carbohydrates FatTotal Water AppleExerciseTime
`)

/** All that HealthKit offers. */
export const permissions = toRead(`
  ActiveEnergyBurned ActivitySummary AppleExerciseTime AppleStandTime BasalEnergyBurned BiologicalSex BloodType
  BloodAlcoholContent BloodGlucose BloodPressureDiastolic BloodPressureSystolic BodyFatPercentage BodyMass
  BodyMassIndex BodyTemperature DateOfBirth Biotin Caffeine Calcium Carbohydrates Chloride Cholesterol Copper
  EnergyConsumed EnvironmentalAudioExposure FatMonounsaturated FatPolyunsaturated FatSaturated FatTotal Fiber
  Folate HeadphoneAudioExposure InsulinDelivery Iodine Iron Magnesium Manganese Molybdenum Niacin OxygenSaturation
  PantothenicAcid Phosphorus Potassium Protein Riboflavin Selenium Sodium Sugar Thiamin VitaminA VitaminB12
  VitaminB6 VitaminC VitaminD VitaminE VitaminK Zinc Water DistanceCycling DistanceSwimming DistanceWalkingRunning
  Electrocardiogram FlightsClimbed HeartbeatSeries HeartRate RestingHeartRate HeartRateVariability Height
  LeanBodyMass MindfulSession NikeFuel PeakFlow RespiratoryRate SleepAnalysis StepCount Steps Vo2Max
  WaistCircumference WalkingHeartRateAverage Weight Workout WorkoutRoute RunningSpeed RunningPower
  RunningStrideLength RunningVerticalOscillation RunningGroundContactTime
`)

export const HEALTH_KIT_EXPERIMENT_COHORTS = {
  SHORT_PERMISSION_LIST: 'shortPermissionList',
  LONG_PERMISSION_LIST: 'longPermissionList',
  ALL_AVAILABLE_PERMISSIONS: 'allAvailablePermissions',
} as const

export function getPermissionsForExperimentCohort(cohort: string): HealthKitPermissionSet {
  if (cohort === HEALTH_KIT_EXPERIMENT_COHORTS.ALL_AVAILABLE_PERMISSIONS) return permissions
  return cohort === HEALTH_KIT_EXPERIMENT_COHORTS.LONG_PERMISSION_LIST ? longPermissionList : shortPermissionList
}

export const GOOGLE_FIT_PERMISSIONS = [
  'https://www.googleapis.com/auth/fitness.activity.read',
  'https://www.googleapis.com/auth/fitness.location.read',
]
