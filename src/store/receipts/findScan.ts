import { apiClient } from '../../api/apiClient'
import { ApiError } from '../../api/ApiError'
import { ReceiptScanInfo, type ReceiptScanResult } from '../../api/records/receipts'
import type { TaskType } from '../../api/records/task'
import {
  TASK_TYPE_RECEIPT_ACTIVATION_BONUS,
  TASK_TYPE_RECEIPT_SCAN,
  TASK_TYPE_SCAN_VOLUME_BONUS,
  TASK_TYPE_SCAN_WEEK_STREAK_BONUS,
} from '../../api/records/taskTypes'
import { forSameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import { fetchHistory } from '../task/taskOperations'

const READ_TIMEOUT = 5 * SECOND

const CHALLENGES: TaskType[] = [TASK_TYPE_SCAN_VOLUME_BONUS, TASK_TYPE_SCAN_WEEK_STREAK_BONUS]
const SCAN_REWARDS: TaskType[] = [TASK_TYPE_RECEIPT_SCAN, TASK_TYPE_RECEIPT_ACTIVATION_BONUS, ...CHALLENGES]

/** Without `receipt` for a scan that was found afterwards: only its own answer has it. */
export type ScanResult = Omit<ReceiptScanResult, 'receipt'> & Partial<Pick<ReceiptScanResult, 'receipt'>>

export const fetchScanInfo = async () => (await apiClient.get('/receipts/info', { schema: ReceiptScanInfo })).data

/**
 * Fails without a connection, so that nothing is sent then. Any answer, also a gateway's error, or a long silence lets
 * the scan go on.
 */
export async function readInfoBeforeScan() {
  try {
    return await forSameUser(waitAtMost(READ_TIMEOUT, fetchScanInfo()))
  } catch (failure) {
    if (failure instanceof ApiError && failure.status) return undefined
    throw failure
  }
}

/**
 * The scan that has been counted since `before`, with what the history says it was paid. Rejects when that cannot be
 * known.
 */
export async function findScan(before: ReceiptScanInfo | undefined): Promise<ScanResult | undefined> {
  if (!before) throw new Error('The figures from before the scan are unknown')
  const { weekScanVolume: volume } = await fetchScanInfo()
  // A new week starts at 0.
  if (volume === 0 || volume === before.weekScanVolume) return undefined

  const { tasks } = await fetchHistory(1)
  const scan = tasks.findIndex(({ type }) => type === TASK_TYPE_RECEIPT_SCAN)
  const rewards = tasks.slice(0, scan + 1).filter(({ type }) => SCAN_REWARDS.includes(type))
  if (rewards.length === 0) throw new Error('The history does not show the scan yet')

  const { nextActivationBonus: bonus = 0, nextActivationBonusType: type = '' } = before.activationInfo ?? {}
  return {
    points: rewards.reduce((sum, { amount }) => sum + amount, 0),
    bonus: rewards.find((task) => CHALLENGES.includes(task.type)) as ReceiptScanResult['bonus'],
    activation: bonus > 0 ? { bonus, type } : undefined,
  }
}
