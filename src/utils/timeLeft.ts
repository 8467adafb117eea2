import { readDate, type Moment } from './dates'
import { DAY, HOUR, MINUTE, SECOND } from './time'

/** The time until a deadline, rounded up to a whole second. Undefined if it has passed, is absent or is unreadable. */
export function timeLeftUntil(deadline: Moment | null | undefined, now = Date.now()) {
  const totalSeconds = Math.ceil((readDate(deadline ?? NaN).getTime() - now) / SECOND)
  if (!(totalSeconds > 0)) return undefined
  const ms = totalSeconds * SECOND
  return {
    totalSeconds,
    days: Math.floor(ms / DAY),
    hours: Math.floor((ms % DAY) / HOUR),
    minutes: Math.floor((ms % HOUR) / MINUTE),
    seconds: totalSeconds % 60,
  }
}
