import { zoneMidnight } from '../../utils/dates'
import { DAY, HOUR } from '../../utils/time'

/** When the server's play counts start again: at midnight in Los Angeles. */
export function nextGameDay(now = Date.now()) {
  try {
    return zoneMidnight('America/Los_Angeles', now, 1)
  } catch {
    // The device has no time zone data. This is at most an hour off, in parts of March and November.
    const isWinter = [11, 0, 1].includes(new Date(now).getMonth())
    const behind = (isWinter ? 8 : 7) * HOUR
    return (Math.floor((now - behind) / DAY) + 1) * DAY + behind
  }
}
