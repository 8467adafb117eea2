import type { TaskRecord } from '../../api/records/task'
import { TASK_TYPE_ANDROID_APPS_USAGE_DAILY, TASK_TYPE_ANDROID_GAMES_PLAYTIME_DAILY } from '../../api/records/taskTypes'

const MOST_LISTED = 5
const LISTED_TYPES: string[] = [TASK_TYPE_ANDROID_APPS_USAGE_DAILY, TASK_TYPE_ANDROID_GAMES_PLAYTIME_DAILY]

/** Claimed tasks count too, so that a claim does not bring a sixth one into the list. */
export const firstAppRewards = (tasks: TaskRecord[]) =>
  tasks.filter(({ type }) => LISTED_TYPES.includes(type)).slice(0, MOST_LISTED)
