import type { VideoDailyStreak } from '../../api/records/videos'
import { HOUR, MINUTE } from '../../utils/time'

const PILLS_IN_A_ROW = 5
const MOST_PILLS = 100

export const StreakState = {
  DAY_ONE_NO_STREAK: 0,
  DAY_ONE_WATCHED: 1,
  DAY_TWO_NOT_WATCHED: 2,
  DAY_TWO_WATCHED: 3,
  DAY_THREE_PLUS_NOT_WATCHED: 4,
  DAY_THREE_PLUS_WATCHED: 5,
} as const

type Streak = Pick<VideoDailyStreak, 'day' | 'activeToday' | 'forecast'>

function streakStateOf({ day, activeToday }: Streak) {
  if (day >= 3) return activeToday ? StreakState.DAY_THREE_PLUS_WATCHED : StreakState.DAY_THREE_PLUS_NOT_WATCHED
  if (day === 2) return activeToday ? StreakState.DAY_TWO_WATCHED : StreakState.DAY_TWO_NOT_WATCHED
  return day === 1 && activeToday ? StreakState.DAY_ONE_WATCHED : StreakState.DAY_ONE_NO_STREAK
}

export type Pill = {
  day: number
  /** A number is the day's points. */
  content: 'fire' | 'check' | number
  /** The last four are today's pill, by how many videos were watched. */
  look: 'past' | 'coming' | 'unwatched' | 'once' | 'twice' | 'full'
}

/** A running streak starts with yesterday's pill, and its first row is always full. */
export function pillRows(streak: Streak, reward: number, watchedToday: number): Pill[][] {
  const { day: today, activeToday, forecast } = streak
  const state = streakStateOf(streak)
  const isWatched = activeToday && state !== StreakState.DAY_ONE_NO_STREAK

  function pillOf(day: number): Pill {
    if (day < today) return { day, content: 'fire', look: 'past' }
    const points = forecast[day - today] + reward || 0
    if (day > today) return { day, content: points, look: 'coming' }
    if (!isWatched) return { day, content: points, look: 'unwatched' }
    const look = watchedToday === 1 ? 'once' : watchedToday === 2 ? 'twice' : 'full'
    return { day, content: state === StreakState.DAY_ONE_WATCHED ? 'fire' : 'check', look }
  }

  const [firstDay, count] =
    today > 1 ? [today - 1, Math.max(forecast.length + 1, PILLS_IN_A_ROW)] : [today, forecast.length]
  const pills = Array.from({ length: Math.min(count, MOST_PILLS) }, (_, place) => pillOf(firstDay + place))
  return Array.from({ length: Math.ceil(pills.length / PILLS_IN_A_ROW) }, (_, row) =>
    pills.slice(row * PILLS_IN_A_ROW, (row + 1) * PILLS_IN_A_ROW),
  )
}

/** The hours and minutes of a time span. A part that is 0 is left out, unless both are. */
export function spanText(ms: number, part: (count: number, unit: string) => string) {
  const [hours, minutes] = [Math.floor(ms / HOUR), Math.floor((ms % HOUR) / MINUTE)]
  return [hours > 0 && part(hours, 'hr'), (minutes > 0 || hours === 0) && part(minutes, 'min')]
    .filter(Boolean)
    .join(' ')
}

/** Until the streak lapses: "3 hr 12 min". */
export const getVideoTimeLeft = (expiresAt: string) =>
  spanText(Math.max(0, Date.parse(expiresAt) - Date.now()) || 0, (count, unit) => `${count} ${unit}`)
