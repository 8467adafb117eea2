import type { TaskRecord } from '../../api/records/task'
import { readSyncDate } from '../../store/linkedAccount/linkedRetailer'
import { readDate, type Moment } from '../../utils/dates'
import { wholeDollars } from '../../utils/points'
import { retailerNameOf } from '../../utils/retailers/retailers'
import { shorten } from '../../utils/shorten'
import { errorClaims, type ErrorInputs } from './errorClaims'
import type { ChunkSyncTask, LocationVideoData, StackedClaim } from './stackedClaim'

export type ClaimInputs = ErrorInputs & {
  tasks: TaskRecord[]
  shouldAskDataPermissions: boolean
  chunkSyncTasks: ChunkSyncTask[]
  shouldShowAppReview: boolean
  locationVideoData: LocationVideoData | undefined
}

const CHUNK_SYNC_CARD_POINTS = 50
const LONGEST_MERCHANT_NAME = 18
const ORDINALS: Record<number, string> = { 1: 'st', 2: 'nd', 3: 'rd', 21: 'st', 22: 'nd', 23: 'rd', 31: 'st' }

const DATA_PERMISSIONS: StackedClaim = {
  id: 'data-permissions',
  type: 'DATA_PERMISSIONS',
  displayData: {
    title: 'Data Permissions',
    description: 'Enable data permissions to earn rewards',
    points: 100,
    emoji: '🔒',
  },
}

const APP_REVIEW: StackedClaim = {
  id: 'app-review',
  type: 'APP_REVIEW',
  displayData: { title: 'Zuvi Survey', description: '⭐ Survey', points: 10, emoji: '⭐' },
}

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']

/** "Mar 4th"; an empty string for an invalid date. */
function dayText(moment: Moment): string {
  const date = readDate(moment)
  const day = date.getDate()
  return day ? `${MONTHS[date.getMonth()]} ${day}${ORDINALS[day] ?? 'th'}` : ''
}

export const claimIdOfTask = (taskId: number) => `standard-${taskId}`

const standardClaim = (task: TaskRecord): StackedClaim => ({
  id: claimIdOfTask(task.id),
  type: 'STANDARD',
  task,
  displayData: {
    title: task.description,
    description: dayText(task.createdAt),
    points: task.amount,
    amount: wholeDollars(task.Transaction?.amount ?? task.Receipt?.total),
  },
})

function lastSyncText({ lastSyncDate: date }: ChunkSyncTask): string {
  if (!date) return 'Never synced'
  return dayText(readSyncDate(date))
}

const chunkSyncClaim = (task: ChunkSyncTask): StackedClaim => ({
  id: `chunk-sync-${task.retailerId}`,
  type: 'CHUNK_SYNC',
  task,
  displayData: {
    title: `Sync ${retailerNameOf(task.retailerId)}`,
    description: `Last synced: ${lastSyncText(task)} · ${task.isSyncing ? 'Syncing in progress...' : 'Ready to sync'}`,
    points: CHUNK_SYNC_CARD_POINTS,
    emoji: '🔄',
  },
})

const locationVideoClaim = ({ date, merchantName, rewardAmount }: LocationVideoData): StackedClaim => ({
  id: `location-video-${date}`,
  type: 'LOCATION_VIDEO',
  displayData: {
    title: 'Location Reward',
    description: shorten(merchantName, LONGEST_MERCHANT_NAME),
    points: rewardAmount,
    emoji: '🎥',
  },
})

/** The deck's cards, from the top down. */
export const createClaims = (inputs: ClaimInputs): StackedClaim[] => [
  ...inputs.tasks.map(standardClaim),
  ...errorClaims(inputs),
  ...(inputs.shouldAskDataPermissions ? [DATA_PERMISSIONS] : []),
  ...inputs.chunkSyncTasks.map(chunkSyncClaim),
  ...(inputs.shouldShowAppReview ? [APP_REVIEW] : []),
  ...(inputs.locationVideoData ? [locationVideoClaim(inputs.locationVideoData)] : []),
]
