import type { WeeklyGamingStreak } from '../../../api/records/offers'

const fiveWeeksFrom = (first: number) => Array.from({ length: 5 }, (_, index) => first + index)

/** The five weeks of the streak counter. */
export function counterWeeks(streak: number) {
  if (streak <= 2) return fiveWeeksFrom(1)
  if (streak % 5 === 0) return fiveWeeksFrom(streak - 1)
  return fiveWeeksFrom(streak % 5 === 4 ? streak : streak - 2)
}

/** The five weeks of the details page. */
export function detailsWeeks({ weekStreak, activeThisWeek }: WeeklyGamingStreak) {
  if (weekStreak <= 1) return fiveWeeksFrom(1)
  return fiveWeeksFrom(activeThisWeek ? weekStreak : weekStreak - 1)
}
