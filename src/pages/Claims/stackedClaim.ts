import type { PlaidLink } from '../../api/records/links'
import type { TaskRecord } from '../../api/records/task'
import type { LinkedRetailer } from '../../store/linkedAccount/linkedRetailer'
import type { ConnectionError, ConnectionErrorSummary } from '../Connections/shared/connectionErrors'

export type ChunkSyncTask = {
  retailerId: string
  lastSyncDate?: LinkedRetailer['lastRefreshDate']
  isSyncing?: boolean
}

/** A store visit whose video is still to watch. */
export type LocationVideoData = { date: string; merchantName: string; rewardAmount: number }

type DisplayData = {
  title: string
  description: string
  points?: number
  /** The emoji character. A task's card takes its emoji from the task instead. */
  emoji?: string
  /** The whole dollars of a purchase or receipt. */
  amount?: number
}

/** One card of the deck: a task of the server, or a prompt that the app makes itself. */
export type StackedClaim = { id: string; displayData: DisplayData } & (
  | { type: 'STANDARD'; task: TaskRecord }
  | { type: 'CHUNK_SYNC'; task: ChunkSyncTask }
  | { type: 'RETAILER_ERROR'; retailerId: string; retailerIds?: readonly string[] }
  | { type: 'RETAILER_WEEKLY_ERROR_FIX_CLAIM'; retailerId: string }
  | { type: 'PLAID_ERROR'; plaidLink: PlaidLink }
  | { type: 'CONSOLIDATED_CONNECTION_ERROR'; connectionErrors: ConnectionError[]; errorSummary: ConnectionErrorSummary }
  | { type: 'LOCATION_ACTIVATION_ERROR' | 'HEALTH_ERROR' | 'GOOGLE_FIT_ERROR' | 'GMAIL_ERROR' | 'CHATGPT_ERROR' }
  | { type: 'DATA_PERMISSIONS' | 'APP_REVIEW' | 'LOCATION_VIDEO' }
)

export type ClaimType = StackedClaim['type']
