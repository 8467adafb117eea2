import {
  disconnectAppleHealthKitConnection,
  disconnectGoogleFitConnection,
  getAppleHealthWeeklyTasks,
  getGoogleFitWeeklyTasks,
} from '../../store/health/healthOperations'
import { GOOGLE_FIT_WEEKLY_POINTS } from '../../store/health/healthRules'
import type { RootState } from '../../store/rootReducer'

export const APPLE_HEALTH = {
  /** The source's type, and the prefix of the platform's route names. */
  type: 'AppleHealth',
  name: 'Apple Health',
  eventFamily: '[Healthkit]',
  errorType: 'apple_health_error',
  picture: 'Hearts',
  exampleMetrics: 'steps and heart rate',
  instruction: 'When prompted, click "Turn On All"',
  accessPrompt: { kind: 'list', title: 'Health Access', rows: ['Turn On All', null, null, null], press: 0 },
  selectWeeklyPoints: (state: RootState) => state.pointsSystem.pointsSystemMap.healthkit_weekly ?? 0,
  selectIsLocallyLinked: (state: RootState) => state.health.appleHealthkitLocallyLinked,
  getWeeklyRewards: getAppleHealthWeeklyTasks,
  disconnect: disconnectAppleHealthKitConnection,
} as const

export const GOOGLE_FIT = {
  type: 'GoogleFit',
  name: 'Google Fit',
  eventFamily: '[GoogleFit]',
  errorType: 'google_fit_error',
  picture: 'shoe',
  exampleMetrics: 'steps and workouts',
  instruction: 'When prompted, click “Allow”',
  accessPrompt: {
    kind: 'dialog',
    title: 'Zuvi wants to access your Google Fit data',
    rows: [null, 'Allow', 'Cancel'],
    press: 1,
  },
  selectWeeklyPoints: () => GOOGLE_FIT_WEEKLY_POINTS,
  selectIsLocallyLinked: (state: RootState) => state.health.googleFitLocallyLinked,
  getWeeklyRewards: getGoogleFitWeeklyTasks,
  disconnect: disconnectGoogleFitConnection,
} as const

/** Both platforms use the same pages; these tables hold what differs. */
export type HealthPlatform = typeof APPLE_HEALTH | typeof GOOGLE_FIT

export type PlatformProps = { platform: HealthPlatform }
