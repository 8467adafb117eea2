import type { Consents } from '../../api/records/consents'
import { addDays, isoWeekday, localDay, wholeDaysBetween } from '../../utils/dates'
import { HOUR } from '../../utils/time'

/** How much the deal partner may learn of the user. With "NONE" there are no deals. */
export type RoktSharingLevel = 'FULL' | 'HASHED_ID_ONLY' | 'NONE'

/** Without consent to personalised ads, four users in five still get deals, under a hashed id. */
export function roktSharingLevel(consents: Consents, userId: number | null): RoktSharingLevel {
  if (Object.keys(consents).length === 0 || consents.personalized_ads === true) return 'FULL'
  return Number(userId) % 5 > 0 ? 'HASHED_ID_ONLY' : 'NONE'
}

export type DealWindow = {
  isEligible: boolean
  /** The window opens every week, so many days after the weekday of the sign-up. */
  shift: number
  days: number
  signedUpAt: string
  /** The first day of the latest window, and whether the deal was opened in it. */
  savedStart: string | undefined
  wasOpened: boolean
}

/** `startDate` is there while the deal is on offer. */
export function dealOffer(window: DealWindow, now = Date.now()): { startDate?: string; hoursRemaining?: number } {
  const { isEligible, shift, days, signedUpAt, wasOpened } = window
  // A date more than a week ahead was saved under a wrong clock, and would keep the deal away until then.
  const savedStart = window.savedStart && window.savedStart <= localDay(addDays(now, 7)) ? window.savedStart : undefined
  // The clock was set back: the deal of a later day must not come a second time.
  if (savedStart && localDay(now) < savedStart) return { hoursRemaining: 0 }

  const daysOpen = (isoWeekday(now) - isoWeekday(signedUpAt) - shift + 14) % 7
  const isUsedUp = wasOpened && savedStart && wholeDaysBetween(savedStart, now) < days
  if (!isEligible || isUsedUp || daysOpen >= days) return {}

  const startDate = localDay(addDays(now, -daysOpen))
  return { startDate, hoursRemaining: Math.ceil((addDays(startDate, days).getTime() - now) / HOUR) }
}
