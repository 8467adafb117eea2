import { os } from '../../utils/platform'
import { amountOf } from '../pointsSystem/pointsSystemRules'
import type { RootState } from '../rootReducer'
import { getIsAppleHealthLocallyLinked, getIsGoogleFitLocallyLinked } from './healthAccessOperations'
import {
  disconnectAppleHealthKitConnection,
  disconnectGoogleFitConnection,
  getAppleHealthWeeklyTasks,
  getGoogleFitWeeklyTasks,
} from './healthOperations'
import { getHealthConnectionStatus, GOOGLE_FIT_WEEKLY_POINTS, HEALTH_NAME } from './healthRules'

export const APPLE_HEALTH = {
  /** The source's type, and the prefix of the platform's route names. */
  type: 'AppleHealth',
  accountType: 'apple_health',
  name: HEALTH_NAME.AppleHealth,
  eventFamily: '[Healthkit]',
  picture: 'Hearts',
  exampleMetrics: 'steps and heart rate',
  instruction: 'When prompted, click "Turn On All"',
  accessPrompt: { kind: 'list', title: 'Health Access', rows: ['Turn On All', null, null, null], press: 0 },
  detailsRoute: ['AppleHealth', { screen: 'AppleHealthAccountDetails' }],
  repairRoute: ['AppleHealth', { screen: 'AppleHealthError', params: { optInFlow: false } }],
  weeklyReward: 'healthkit_weekly',
  selectPromisedPoints: (state: RootState) => amountOf(state, 'healthkit_weekly'),
  localFlag: 'appleHealthkitLocallyLinked',
  checkLocalLink: getIsAppleHealthLocallyLinked,
  getWeeklyRewards: getAppleHealthWeeklyTasks,
  disconnect: disconnectAppleHealthKitConnection,
} as const

export const GOOGLE_FIT = {
  type: 'GoogleFit',
  accountType: 'google_fit',
  name: HEALTH_NAME.GoogleFit,
  eventFamily: '[GoogleFit]',
  picture: 'shoe',
  exampleMetrics: 'steps and workouts',
  instruction: 'When prompted, click “Allow”',
  accessPrompt: {
    kind: 'dialog',
    title: 'Zuvi wants to access your Google Fit data',
    rows: [null, 'Allow', 'Cancel'],
    press: 1,
  },
  detailsRoute: ['GoogleFit', { screen: 'GoogleFitAccountDetails' }],
  repairRoute: ['GoogleFit', { screen: 'GoogleFitError', params: { optInFlow: false } }],
  weeklyReward: 'googlefit_weekly',
  /** The pages that offer Google Fit promise a fixed figure. */
  selectPromisedPoints: () => GOOGLE_FIT_WEEKLY_POINTS,
  localFlag: 'googleFitLocallyLinked',
  checkLocalLink: getIsGoogleFitLocallyLinked,
  getWeeklyRewards: getGoogleFitWeeklyTasks,
  disconnect: disconnectGoogleFitConnection,
} as const

/** Both platforms use the same pages; these tables hold what differs. */
export type HealthPlatform = typeof APPLE_HEALTH | typeof GOOGLE_FIT

export type PlatformProps = { platform: HealthPlatform }

/** The health platform of this phone. */
export const healthPlatform = (): HealthPlatform => (os === 'ios' ? APPLE_HEALTH : GOOGLE_FIT)

/** Nothing is uploaded for who has refused the research consent, so the link earns nothing. */
export const isHealthConsentRefused = ({ policyAuthorization }: RootState) =>
  policyAuthorization.anonymous_research === false

export const healthStatusOf = (state: RootState) =>
  getHealthConnectionStatus(
    state.health.sources,
    state.health[healthPlatform().localFlag] && !isHealthConsentRefused(state),
  )

/** What the server pays for a week. */
export const healthWeeklyPointsOf = (state: RootState, platform = healthPlatform()) =>
  amountOf(state, platform.weeklyReward)
