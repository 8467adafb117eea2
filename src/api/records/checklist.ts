import * as v from 'valibot'
import { flag, mapOf, maybe, named, number, orNull, points, record, required, text, type Infer } from '../fields'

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

const DataLinkLevel = record({
  level: v.fallback(v.pipe(required.number, v.minValue(1)), 1),
  group: number,
  expiresAt: text,
  // No task may drop out, or the level would look complete.
  UserDataLinkLevelTasks: v.array(record({ taskType: named<DataLinkTask>(), isCompleted: flag })),
  /** The level's bonus: there once all tasks are done. */
  Task: maybe(record({ amount: points })),
})
export type DataLinkLevel = Infer<typeof DataLinkLevel>

/** The bonus of each level, by its number. */
export type LevelPoints = Record<number, number>

export const ChecklistStatus = record({
  /** Before the first level and after the last there is none. */
  activeUserDataLinkLevel: v.nullish(DataLinkLevel, null),
  showDataLinkChecklistExperience: required.flag,
  levelPoints: maybe<LevelPoints>(mapOf(required.points)),
})
export type ChecklistStatus = Infer<typeof ChecklistStatus>

export const ActivationAnswer = orNull(DataLinkLevel)

export const LevelBonusAnswer = record({ completedLevel: DataLinkLevel, newLevel: orNull(DataLinkLevel) })
export type LevelBonusAnswer = Infer<typeof LevelBonusAnswer>
