import type { HealthMetric, HealthSource, HealthSourceMetric, HealthSourceType } from '../../api/records/health'
import { addDays, endOfDay, localDay, readDate, startOfDay } from '../../utils/dates'
import { os } from '../../utils/platform'

export const FIRST_LINK_POINTS = 100
export const GOOGLE_FIT_WEEKLY_POINTS = 10

type Metrics = readonly HealthSourceMetric[]

export const SUPPORTED_HEALTHKIT_METRICS: Metrics = [
  'StepCount',
  'ActiveEnergy',
  'Workout',
  'InsulinDelivery',
  'Weight',
  'Height',
  'DietaryEnergy',
  'BloodPressure',
]
export const SUPPORTED_GOOGLEFIT_METRICS: Metrics = ['StepCount', 'Workout']

export const ONCE_PER_DAY_HEALTHKIT_METIRCS = SUPPORTED_HEALTHKIT_METRICS
export const ONCE_PER_DAY_GOOGLEFIT_METIRCS = SUPPORTED_GOOGLEFIT_METRICS

/** The server's date is later than today where the phone's clock is slow. */
const wasSyncedToday = ({ lastSyncDate }: HealthMetric) => !!lastSyncDate && localDay(lastSyncDate) >= localDay()

/** The metrics of a source that the app can read, in the server's order. */
export function supportedMetrics({ source, healthMetrics }: HealthSource): HealthMetric[] {
  const supported = source === 'AppleHealth' ? SUPPORTED_HEALTHKIT_METRICS : SUPPORTED_GOOGLEFIT_METRICS
  return healthMetrics.filter(({ metric }) => supported.includes(metric))
}

/** What the daily sync uploads of a source. */
export function metricsDueToday(source: HealthSource): HealthMetric[] {
  const oncePerDay = source.source === 'AppleHealth' ? ONCE_PER_DAY_HEALTHKIT_METIRCS : ONCE_PER_DAY_GOOGLEFIT_METIRCS
  return supportedMetrics(source).filter((entry) => !(oncePerDay.includes(entry.metric) && wasSyncedToday(entry)))
}

export const HEALTH_NAME = { AppleHealth: 'Apple Health', GoogleFit: 'Google Fit' } as const

/** A source that was unlinked counts as an earlier link: the bonus is paid only once. */
export const isFirstLink = (sources: HealthSource[], type: HealthSourceType) =>
  !sources.some(({ source }) => source === type)

function getStartDateForMetric({ metric, lastSyncDate, lookbackDays }: HealthMetric, isHistoricalPull: boolean) {
  if (isHistoricalPull || !lastSyncDate) return startOfDay(addDays(Date.now(), -lookbackDays))
  const continuesAtLastSync = metric === 'Height' || metric === 'BloodPressure'
  return continuesAtLastSync ? readDate(lastSyncDate) : startOfDay(lastSyncDate)
}

/** The time range that one pull reads: always some of today, even if the clock is slow. Days are in local time. */
export function windowOfPull(healthMetric: HealthMetric, isHistoricalPull: boolean) {
  const [start, end] = [getStartDateForMetric(healthMetric, isHistoricalPull), endOfDay()]
  return { startDate: (start < end ? start : startOfDay()).toISOString(), endDate: end.toISOString() }
}

/** The server's record of the link to a health platform, while it holds one. */
export const linkedSource = (sources: HealthSource[], type: HealthSourceType) =>
  sources.find(({ source, isDeleted }) => source === type && !isDeleted)

/** Owed from the moment when somebody switches the source off until the server has unlinked it. */
export const healthUnlink = (about: HealthSourceType) => ({ report: 'healthUnlink', about }) as const

/** Whether the server holds a link to this phone's own health platform. */
export const isLinkedOnServer = (sources: HealthSource[]) =>
  !!linkedSource(sources, os === 'ios' ? 'AppleHealth' : 'GoogleFit')

/** A link that the server holds is broken when the phone no longer gives its data. */
export function getHealthConnectionStatus(sources: HealthSource[], isLocallyLinked: boolean) {
  if (!isLinkedOnServer(sources)) return 'UNLINKED'
  return isLocallyLinked ? 'LINKED' : 'ERROR'
}

export function checkHealthErrors(sources: HealthSource[], isAppleHealthLinked: boolean, isGoogleFitLinked: boolean) {
  const [name, isLocallyLinked] =
    os === 'ios' ? [HEALTH_NAME.AppleHealth, isAppleHealthLinked] : [HEALTH_NAME.GoogleFit, isGoogleFitLinked]
  return getHealthConnectionStatus(sources, isLocallyLinked) === 'ERROR'
    ? { hasError: true, errorType: 'not_locally_linked', errorMessage: `${name} not locally linked` }
    : { hasError: false }
}
