function firstWeekShown(streak: number) {
  if (streak <= 2) return 1
  if (streak % 5 === 0) return streak - 1
  return streak % 5 === 4 ? streak : streak - 2
}

/** The five weeks of the streak counter. */
export const counterWeeks = (streak: number) => Array.from({ length: 5 }, (_, index) => firstWeekShown(streak) + index)
