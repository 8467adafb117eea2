import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { describeFailure } from '../../api/ApiError'
import type { LongSync, ReceiptSync } from '../../api/records/receipts'
import { createAppAsyncThunk, createCancellableAsyncThunk } from '../createAppAsyncThunk'

/** The retailers whose link bonus has been paid. */
export const checkLinkHistory = createCancellableAsyncThunk(
  'checkLinkHistory',
  async () => {
    const { data } = await apiClient.get<{ linkedRetailers: string[] }>('/receipts/linkBonus/', {
      needs: ['linkedRetailers[]:text'],
    })
    return { linkedRetailers: data.linkedRetailers }
  },
  { secondsElapsedBetweenRequests: 5 },
)

/** The retailers whose sync bonus has been paid this week. */
export const hasEarnedWeeklyBonuses = createAppAsyncThunk<string[]>(
  'hasEarnedWeeklyBonuses',
  async (_, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.get<{ rewardedRetailers: string[] }>('/receipts/weeklyBonuses', {
        needs: ['rewardedRetailers[]:text'],
      })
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
  async (): Promise<{ chunkSizes: ChunkSizes }> => {
    try {
      const { data } = await apiClient.get<{ chunkSizes: ChunkSizes }>('/receipts/chunkSizes', {
        needs: ['chunkSizes:record'],
      })
      return { chunkSizes: data.chunkSizes }
    } catch (failure) {
      analytics.trackWithProperties('Receipt chunk sizes error', { err: describeFailure(failure) })
      return { chunkSizes: {} }
    }
  },
  { secondsElapsedBetweenRequests: 2 },
)

export const getLongSyncHistory = createAppAsyncThunk<LongSync[]>(
  'getLongSyncHistory',
  async (_, { rejectWithValue }) => {
    try {
      return (await apiClient.get<LongSync[]>('/receipts/longSyncs', { needs: ['[].retailer:text'] })).data
    } catch {
      return rejectWithValue('getLongSyncHistory error')
    }
  },
)

/** One page of a retailer's sync history, from 1. Empty past the end and after a failure. */
export const getReceiptSyncs = createAppAsyncThunk(
  'getReceiptSyncs',
  async ({ page, retailer }: { page: number; retailer: string }): Promise<ReceiptSync[]> => {
    try {
      const { data } = await apiClient.get<ReceiptSync[]>('/receipts/syncs', {
        params: { page, retailer },
        needs: ['[].dataValues.week:text'],
      })
      return data
    } catch (failure) {
      analytics.trackWithProperties('Receipt sync history error', { err: describeFailure(failure) })
      return []
    }
  },
)

/** When the browser extension last earned a reward. */
export const getExtensionActivity = createCancellableAsyncThunk<string | null>(
  'getExtensionActivity',
  async (_, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.get<{ lastRewardTime?: string | null }>('/webextension/activity', {
        needs: ['lastRewardTime?:text'],
      })
      // Null says "never"; an answer without the field says nothing.
      if (data.lastRewardTime === undefined) throw new Error('The answer lacks lastRewardTime')
      return data.lastRewardTime
    } catch {
      return rejectWithValue('Error fetching extension activity')
    }
  },
  { secondsElapsedBetweenRequests: 10 },
)
