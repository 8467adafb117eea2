const WEEKS_ON_BOARD = 52
const WEEKS_IN_ROW = 13

/** The emoji of each week of a streak, by short name, from week 1 on. */
const EMOJI_MAP = `
  cat gift pizza lion_face love_hotel candy brain womans_clothes cherry_blossom gift_heart unicorn_face umbrella
  purple_heart tropical_drink desert peach orange_heart hamster sushi pig_nose purse female-singer shrimp fireworks
  smiling_imp crystal_ball football tomato crab fox_face tongue admission_tickets bikini ribbon shopping_bags grapes
  man_dancing eggplant female_genie chocolate_bar lipstick dancer fries octopus sweet_potato hibiscus lips nail_care
  pregnant_woman peace_symbol space_invader closed_umbrella`
  .trim()
  .split(/\s+/)

export const streakEmoji = (week: number) => EMOJI_MAP[(week + WEEKS_ON_BOARD - 1) % WEEKS_ON_BOARD]

/** The board of 52 weeks that contains the streak's last week, in four rows. */
export function streakBoard(streak: number): number[][] {
  const first = WEEKS_ON_BOARD * Math.floor(Math.max(0, streak - 1) / WEEKS_ON_BOARD) + 1
  return Array.from({ length: WEEKS_ON_BOARD / WEEKS_IN_ROW }, (_row, row) =>
    Array.from({ length: WEEKS_IN_ROW }, (_, column) => first + row * WEEKS_IN_ROW + column),
  )
}

/** Whether the cohort has the first-scan and streak challenges besides its weekly goal. */
export const isCombined = (cohort?: string) => cohort === 'combined' || cohort === 'combinedGradual'

/** Each `volumeGoal` scans of a week pay the points table's `bonus`, until `lastGoal`. */
export const weeklyGoalOf = (cohort?: string) =>
  cohort === 'combinedGradual'
    ? ({ volumeGoal: 5, lastGoal: 10, bonus: 'COMBINED_GRADUAL_BONUS' } as const)
    : ({ volumeGoal: 7, lastGoal: 7, bonus: 'VOLUME_ONLY_AND_COMBINED_BONUS' } as const)

/** The ticked circles. After five scans the gradual goal starts a second row; the result page shows the full one. */
export function checkedScans(cohort: string | undefined, volume: number, successState = false) {
  const { volumeGoal, lastGoal } = weeklyGoalOf(cohort)
  const isSecondRow = lastGoal > volumeGoal && (volume > volumeGoal || (volume === volumeGoal && !successState))
  return Math.min(isSecondRow ? volume - volumeGoal : volume, volumeGoal)
}

/** Until when a first scan earns its bonus. */
export function deadlineText(endsAt: number) {
  const end = new Date(endsAt)
  const weekday = end.toLocaleDateString('en-US', { weekday: 'long' })
  const time = end.toLocaleTimeString('en-US', { hour: 'numeric', minute: '2-digit', hour12: true })
  return `Before ${weekday} ${time}`
}
