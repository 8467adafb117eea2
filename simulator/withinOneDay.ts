import { nextDayStart } from '../src/utils/dates'
import { SECOND } from '../src/utils/time'

/**
 * The time at which a test starts: now or, if a new day is near, once that has begun. On a new day the app fetches its
 * lists again.
 */
export function withinOneDay(now = Date.now()) {
  const newDay = nextDayStart(now - 10 * SECOND)
  return newDay < now + 90 * SECOND ? newDay + 10 * SECOND : now
}
