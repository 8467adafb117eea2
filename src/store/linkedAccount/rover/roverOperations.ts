import { analytics } from '../../../analytics/analytics'
import { apiClient } from '../../../api/apiClient'
import { describeFailure } from '../../../api/ApiError'
import { config } from '../../../api/config'
import { RoverCollectAnswer } from '../../../api/records/receipts'
import type { RoverReceipt } from '../../../native/Rover'
import { createAppAsyncThunk } from '../../createAppAsyncThunk'

export const MANUAL_COLLECT_REWARD = 5

export const uploadRoverReceipts = (upload: { receipts: RoverReceipt[]; userId?: number; retailerName?: string }) =>
  apiClient.post(config.ROVER_LAMBDA_URL, upload, { repeatable: true })

/** `date` marks how far back the batch reaches. */
type AutoCollect = { retailer: string; receipts: RoverReceipt[]; date: string }

export const autoRoverCollect = createAppAsyncThunk<{ retailer: string; date: string }, AutoCollect>(
  'autoRoverCollect',
  async ({ retailer, receipts, date }, { getState }) => {
    const report = (outcome: object) =>
      analytics.trackWithProperties('Rover Auto Collect Queue Result', { retailer, ...outcome })
    try {
      await uploadRoverReceipts({
        receipts,
        userId: getState().auth.currentUser.id ?? undefined,
        retailerName: retailer,
      })
    } catch (failure) {
      report({ result: 'FAILURE', err: describeFailure(failure) })
      throw failure
    }
    report({ result: 'SUCCESS' })
    return { retailer, date }
  },
)

type ManualCollect = { retailer: string; results: RoverReceipt[]; callback: (reward: number) => void }

export const manualRoverCollect = createAppAsyncThunk(
  'manualRoverCollect',
  async ({ retailer, results, callback }: ManualCollect) => {
    const { data } = await apiClient.post(
      '/rover/collect',
      { receipts: results, retailerName: retailer },
      { schema: RoverCollectAnswer },
    )
    callback(data.wasAwarded ? MANUAL_COLLECT_REWARD : 0)
    return { retailer, date: new Date().toISOString(), pointsAwarded: data.wasAwarded }
  },
  { changesBalance: true },
)
