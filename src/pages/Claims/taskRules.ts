import type { TaskRecord, TaskType } from '../../api/records/task'
import * as types from '../../api/records/taskTypes'
import { readDate } from '../../utils/dates'
import { CATEGORY_TO_EMOJI } from './categoryEmoji'

function oneOf(...taskTypes: TaskType[]) {
  return (task: TaskRecord) => taskTypes.includes(task.type)
}

export const isPurchase = oneOf(types.TASK_TYPE_TRANSACTION, types.TASK_TYPE_LINKED_ACCOUNT_TRANSACTION)

export const isSurvey = oneOf(types.TASK_TYPE_SURVEY, types.TASK_TYPE_AI_SURVEY, types.TASK_TYPE_TRANSACTION_SURVEY)

export const isOfferWallEarning = oneOf(
  types.TASK_TYPE_OFFER_WALL_NATIVE,
  types.TASK_TYPE_OFFER_WALL_ADJOE,
  types.TASK_TYPE_OFFER_WALL_BESITOS,
)

export const isDailyAppReward = oneOf(
  types.TASK_TYPE_ANDROID_GAMES_PLAYTIME_DAILY,
  types.TASK_TYPE_ANDROID_APPS_USAGE_DAILY,
)

const isOtherReward = oneOf(
  types.TASK_TYPE_GAMING_WEEK_STREAK_BONUS,
  types.TASK_TYPE_VIDEO_STREAK_BONUS,
  types.TASK_TYPE_CASHBACK_V2,
  types.TASK_TYPE_EMAIL_SYNC,
  types.TASK_TYPE_EMAIL_RECEIPT,
  types.TASK_TYPE_RETAILER_SYNC,
  types.TASK_TYPE_RETAILER_WEEKLY,
  types.TASK_TYPE_HEALTHKIT_WEEKLY,
  types.TASK_TYPE_GOOGLEFIT_WEEKLY,
  types.TASK_TYPE_OFFER_WALL_BITLABS_GAMES,
  types.TASK_TYPE_ANDROID_APP_USAGE_WEEKLY,
  types.TASK_TYPE_LOCATION_REWARDS,
)

/** All other kinds are paid without a claim and appear only in the history. */
export const isClaimable = (task: TaskRecord) =>
  isPurchase(task) || isSurvey(task) || isOfferWallEarning(task) || isDailyAppReward(task) || isOtherReward(task)

/** When it happened: a purchase can be days older than its task. */
export const dateOfTask = (task: TaskRecord) => task.Transaction?.date ?? task.createdAt

/** What is still to claim, newest first. */
export function claimableTasks(tasks: TaskRecord[]): TaskRecord[] {
  return tasks
    .filter((task) => isClaimable(task) && !task.isCompleted)
    .map((task) => ({ task, time: readDate(dateOfTask(task)).getTime() || 0 }))
    .sort((a, b) => b.time - a.time)
    .map(({ task }) => task)
}

export const isAboutPurchase = (task: TaskRecord) =>
  isPurchase(task) || task.type === types.TASK_TYPE_TRANSACTION_SURVEY

/** The short name of the task's emoji: that of a purchase's narrowest category. */
export function getTaskEmoji(task: TaskRecord): string {
  const categories = isAboutPurchase(task) ? task.Transaction?.category : undefined
  return (Array.isArray(categories) && CATEGORY_TO_EMOJI.get(categories[categories.length - 1])) || 'moneybag'
}
