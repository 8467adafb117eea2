import type { WeeklyGamingStreak } from '../../../api/records/offers'
import { daysLeftInWeek, daysLeftText } from '../../../utils/dates'
import { Pill } from '../components/Pill'

/** How long the streak's next week can still be done, or when it starts. */
export function NextWeekBadge({ weekStreak, activeThisWeek }: WeeklyGamingStreak) {
  if (!activeThisWeek) return <Pill hasClock text={daysLeftText()} />
  return weekStreak > 0 ? <Pill hasClock text={`Starts in ${daysLeftInWeek()} days`} /> : null
}
