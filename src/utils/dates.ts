import { DAY, HOUR, MINUTE } from './time'

// Calendar arithmetic without dayjs, so that the store can use it at startup. Display formats are in `formatDate.ts`.

/** A date string, a time in milliseconds, or a `Date`. */
export type Moment = string | number | Date

export const BARE_DATE = /^\d{4}-\d\d-\d\d$/

/** Reads a bare "YYYY-MM-DD" as local midnight; `new Date` would read it as midnight UTC. */
export const readDate = (moment: Moment) =>
  new Date(typeof moment === 'string' && BARE_DATE.test(moment) ? `${moment}T00:00:00` : moment)

/** The local date as "YYYY-MM-DD". */
export function localDay(moment: Moment = Date.now()): string {
  const date = readDate(moment)
  return twoDigitsEach([date.getFullYear(), date.getMonth() + 1, date.getDate()], '-')
}

/** The local time with its UTC offset: "2025-03-09T14:05:00-08:00". */
export function localTimeText(date = new Date()): string {
  const time = twoDigitsEach([date.getHours(), date.getMinutes(), date.getSeconds()], ':')
  const offset = Math.abs(date.getTimezoneOffset())
  const sign = date.getTimezoneOffset() > 0 ? '-' : '+'
  return `${localDay(date)}T${time}${sign}${twoDigitsEach([Math.floor(offset / 60), offset % 60], ':')}`
}

const twoDigitsEach = (parts: number[], mark: string) => parts.map((part) => String(part).padStart(2, '0')).join(mark)

/**
 * The same local time, `days` calendar days later. Across a daylight-saving change that is not a multiple of 24 hours.
 */
export function addDays(moment: Moment, days: number): Date {
  const date = readDate(moment)
  date.setDate(date.getDate() + days)
  return date
}

export const startOfDay = (moment: Moment = Date.now()) => readDate(localDay(moment))

export const endOfDay = (moment: Moment = Date.now()) => new Date(`${localDay(moment)}T23:59:59.999`)

/** When the server's days begin, as hours in UTC: at midnight there, and in Los Angeles in summer and in winter. */
const SERVER_DAYS_BEGIN = [0, 7, 8]

/** The next moment at which a day, and perhaps a week, begins for the phone or for the server. */
export const nextDayStart = (now = Date.now()) =>
  Math.min(
    startOfDay(addDays(now, 1)).getTime(),
    ...SERVER_DAYS_BEGIN.map((hour) => now + DAY - ((now - hour * HOUR) % DAY)),
  )

/** 1 is Monday, 7 is Sunday. */
export const isoWeekday = (moment: Moment = Date.now()) => readDate(moment).getDay() || 7

/** Monday at midnight: where the weeks of bonuses and streaks begin. */
export const startOfIsoWeek = (moment: Moment = Date.now()) => startOfDay(addDays(moment, 1 - isoWeekday(moment)))

/** Sunday at midnight: where the weeks of history lists begin. */
export const startOfSundayWeek = (moment: Moment = Date.now()) =>
  startOfDay(addDays(moment, -readDate(moment).getDay()))

/** Whole days between two moments in local time, truncated toward zero. */
export function wholeDaysBetween(from: Moment, to: Moment): number {
  return Math.trunc((onTheWall(readDate(to)) - onTheWall(readDate(from))) / DAY) || 0
}

/** The local time, counted as if there were no clock changes. */
function onTheWall(date: Date) {
  // In Chile and Egypt one day a year begins at one o'clock. That is its midnight.
  const isDayStart = date.getTime() === startOfDay(date).getTime()
  return isDayStart ? Date.parse(localDay(date)) : date.getTime() - date.getTimezoneOffset() * MINUTE
}

/** Whether the moment is at least `days` calendar days ago. False if it is missing or invalid. */
export const isOlderThanDays = (moment: Moment | undefined, days: number) =>
  moment !== undefined && readDate(moment) <= addDays(Date.now(), -days)

/** Today counts: 7 on a Monday, 1 on a Sunday. */
export const daysLeftInWeek = (moment: Moment = Date.now()) => 8 - isoWeekday(moment)

/** The text of a countdown badge; by default to the end of this week. */
export const daysLeftText = (days = daysLeftInWeek()) => (days <= 1 ? 'Last Day' : `${days} days left`)

/** Whole years since a birthday, which is read as midnight UTC. Negative for one to come, NaN for an unreadable one. */
export const ageOf = (birthday = '', now = Date.now()) => new Date(now - Date.parse(birthday)).getUTCFullYear() - 1970

export const daysAgoText = (days: number) => ['today', 'yesterday'][days] ?? `${days} days ago`

/** Midnight in the given time zone, on the day that contains `time` or `daysLater` after it, in milliseconds. */
export function zoneMidnight(zone: string, time: number, daysLater = 0): number {
  const midnight = (Math.floor((time + offsetIn(zone, time)) / DAY) + daysLater) * DAY
  // The zone's offset at that midnight can differ from its offset now.
  return midnight - offsetIn(zone, midnight - offsetIn(zone, midnight))
}

/** By time zone. Making one is slow. */
const clocks: Partial<Record<string, Intl.DateTimeFormat>> = {}

function offsetIn(timeZone: string, time: number): number {
  const clock = (clocks[timeZone] ??= new Intl.DateTimeFormat('en-US', {
    timeZone,
    hourCycle: 'h23',
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
  }))
  // "3/9/2025, 14:05". Hermes has no `formatToParts` on iOS.
  const [month, day, year, hour, minute] = (clock.format(time).match(/\d+/g) ?? []).map(Number)
  return Date.UTC(year, month - 1, day, hour, minute) - Math.floor(time / MINUTE) * MINUTE
}

/** This week's Monday as "YYYY-MM-DD". */
export const thisMonday = () => localDay(startOfIsoWeek())
