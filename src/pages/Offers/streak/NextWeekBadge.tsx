import type { WeeklyGamingStreak } from '../../../api/records/offers'
import { useNow } from '../../../hooks/useNow'
import { daysLeftInWeek, daysLeftText } from '../../../utils/dates'
import { Pill } from '../components/Pill'

/** How long the streak's next week can still be done, or when it starts. */
export function NextWeekBadge({ weekStreak, activeThisWeek }: WeeklyGamingStreak) {
  const daysLeft = useNow(daysLeftInWeek)
  if (!activeThisWeek) return <Pill hasClock text={daysLeftText(daysLeft)} />
  return weekStreak > 0 ? <Pill hasClock text={`Starts in ${daysLeft} days`} /> : null
}
