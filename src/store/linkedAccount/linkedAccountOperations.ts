import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { describeFailure } from '../../api/ApiError'
import {
  ChunkSizesAnswer,
  ExtensionActivityAnswer,
  LinkBonusAnswer,
  LongSyncsAnswer,
  ReceiptSyncsAnswer,
  WeeklyBonusesAnswer,
  type LongSync,
  type ReceiptSync,
} from '../../api/records/receipts'
import { createAppAsyncThunk, createCancellableAsyncThunk } from '../createAppAsyncThunk'
import { isAutomaticRepeat } from '../freshFetch'

/** The retailers whose link bonus has been paid. */
export async function fetchLinkBonuses() {
  const { data } = await apiClient.get('/receipts/linkBonus/', { schema: LinkBonusAnswer })
  return data.linkedRetailers
}

export const checkLinkHistory = createCancellableAsyncThunk(
  'checkLinkHistory',
  async () => ({ linkedRetailers: await fetchLinkBonuses() }),
  { secondsElapsedBetweenRequests: 5 },
)

/** The retailers whose sync bonus has been paid this week. */
export const hasEarnedWeeklyBonuses = createAppAsyncThunk<string[]>(
  'hasEarnedWeeklyBonuses',
  async (_, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.get('/receipts/weeklyBonuses', { schema: WeeklyBonusesAnswer })
      return data.rewardedRetailers
    } catch {
      return rejectWithValue('hasEarnedWeeklyBonuses error')
    }
  },
)

/** Days per chunk of a history sync, by retailer key. */
export type ChunkSizes = Partial<Record<string, number>>

export const getRetailerChunkSizes = createCancellableAsyncThunk(
  'getRetailerChunkSizes',
  async (_, { extra }): Promise<{ chunkSizes: ChunkSizes }> => {
    try {
      const { data } = await apiClient.get('/receipts/chunkSizes', { schema: ChunkSizesAnswer })
      return { chunkSizes: data.chunkSizes }
    } catch (failure) {
      if (!isAutomaticRepeat(extra))
        analytics.trackWithProperties('Receipt chunk sizes error', { err: describeFailure(failure) })
      throw failure
    }
  },
  { secondsElapsedBetweenRequests: 2 },
)

export const getLongSyncHistory = createAppAsyncThunk<LongSync[]>(
  'getLongSyncHistory',
  async (_, { rejectWithValue }) => {
    try {
      return (await apiClient.get('/receipts/longSyncs', { schema: LongSyncsAnswer })).data
    } catch {
      return rejectWithValue('getLongSyncHistory error')
    }
  },
)

/** One page of a retailer's sync history, from 1. Empty past the end. */
export const getReceiptSyncs = createAppAsyncThunk(
  'getReceiptSyncs',
  async ({ page, retailer }: { page: number; retailer: string }, { extra }): Promise<ReceiptSync[]> => {
    try {
      const { data } = await apiClient.get('/receipts/syncs', {
        params: { page, retailer },
        schema: ReceiptSyncsAnswer,
      })
      return data
    } catch (failure) {
      if (!isAutomaticRepeat(extra))
        analytics.trackWithProperties('Receipt sync history error', { err: describeFailure(failure) })
      throw failure
    }
  },
)

/** When the browser extension last earned a reward. */
export const getExtensionActivity = createCancellableAsyncThunk(
  'getExtensionActivity',
  async (_, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.get('/webextension/activity', { schema: ExtensionActivityAnswer })
      return data.lastRewardTime
    } catch {
      return rejectWithValue('Error fetching extension activity')
    }
  },
  { secondsElapsedBetweenRequests: 10 },
)
