import { wholePoints } from '../../utils/points'

export const DataLinkTasks = {
  TASK_DATA_DIVIDENDS_OPT_IN: 'data_dividends_opt_in',
  TASK_INTRO_SURVEY: 'intro_survey',
  TASK_EMAIL_LINK: 'email_link',
  TASK_SAVINGS_SURVEY: 'savings_survey',
  TASK_RETAILER_AMAZON_LINK: 'retailer_amazon_link',
  TASK_RETAILER_WALMART_LINK: 'retailer_walmart_link',
  TASK_PLAID_LINK: 'plaid_link',
  TASK_LOCATION_REWARDS: 'location_rewards',
  TASK_RECEIPT_SCAN: 'receipt_scan',
  TASK_BROWSER_EXTENSION_INSTALL: 'browser_extension_install',
} as const

export type DataLinkTask = (typeof DataLinkTasks)[keyof typeof DataLinkTasks]

export type DataLinkLevel = {
  level: number
  group: number
  expiresAt: string
  UserDataLinkLevelTasks: { taskType: DataLinkTask; isCompleted: boolean }[]
  /** The level's bonus: there once all tasks are done. */
  Task?: { amount: number }
}

/** The bonus of each level, by its number. */
export type LevelPoints = Record<number, number>

export type ChecklistStatus = {
  activeUserDataLinkLevel: DataLinkLevel | null
  showDataLinkChecklistExperience: boolean
  levelPoints?: LevelPoints
}

export const readLevel = (level: DataLinkLevel): DataLinkLevel => ({
  ...level,
  level: Number(level.level) || 1,
  expiresAt: typeof level.expiresAt === 'string' ? level.expiresAt : '',
  ...(level.Task && { Task: { ...level.Task, amount: wholePoints(level.Task.amount) } }),
})

/** Before the first level and after the last there is none. */
export const readLevelIfAny = (level: DataLinkLevel | null | undefined) =>
  level && Array.isArray(level.UserDataLinkLevelTasks) ? readLevel(level) : null

export const readLevelPoints = (points: LevelPoints): LevelPoints =>
  Object.fromEntries(Object.entries(points).map(([level, bonus]) => [level, wholePoints(bonus)]))
