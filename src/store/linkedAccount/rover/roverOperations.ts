import { analytics } from '../../../analytics/analytics'
import { NotSentError } from '../../../api/apiClient'
import { describeFailure, isFinalRefusal } from '../../../api/ApiError'
import { RoverCollectAnswer } from '../../../api/records/receipts'
import type { RoverReceipt } from '../../../native/Rover'
import { createAppAsyncThunk } from '../../createAppAsyncThunk'
import { upload } from '../../dataGate/dataGate'
import { fresh } from '../../freshFetch'
import { sendOnce } from '../../sendOnce'
import { followLink } from '../followLink'
import { hasEarnedWeeklyBonuses } from '../linkedAccountOperations'
import { mayHaveSynced, mayHaveWeeklyBonus } from '../syncOperations'

export const MANUAL_COLLECT_REWARD = 5

type Batch = { receipts: RoverReceipt[]; userId: number | null; retailer?: string }

export const uploadRoverReceipts = ({ receipts, userId, retailer }: Batch) =>
  upload(
    'roverReceipts',
    { userId, retailer },
    { receipts, userId: userId ?? undefined, retailerName: retailer },
    { repeatable: true },
  )

/** `date` marks how far back the batch reaches. */
type AutoCollect = { retailer: string; receipts: RoverReceipt[]; date: string }

export const autoRoverCollect = createAppAsyncThunk<
  { retailer: string; date: string },
  AutoCollect,
  { isRefused: boolean }
>('autoRoverCollect', async ({ retailer, receipts, date }, { dispatch, getState, rejectWithValue }) => {
  const report = (outcome: object) =>
    analytics.trackWithProperties('Rover Auto Collect Queue Result', { retailer, ...outcome })
  try {
    await dispatch(uploadRoverReceipts({ receipts, userId: getState().auth.currentUser.id, retailer }))
  } catch (failure) {
    if (failure instanceof NotSentError) throw failure
    report({ result: 'FAILURE', err: describeFailure(failure) })
    return rejectWithValue({ isRefused: isFinalRefusal(failure) })
  }
  report({ result: 'SUCCESS' })
  return { retailer, date }
})

type ManualCollect = { retailer: string; results: RoverReceipt[]; callback: (reward: number) => void }

export const manualRoverCollect = createAppAsyncThunk(
  'manualRoverCollect',
  async ({ retailer, results, callback }: ManualCollect, { dispatch, getState }) => {
    const { auth, linkedAccount } = getState()
    const about = { userId: auth.currentUser.id, retailer }
    const body = { receipts: results, retailerName: retailer }
    const mayBePaidBefore = mayHaveWeeklyBonus(getState(), linkedAccount.roverLinkedRetailers[retailer])
    const isWanted = dispatch(followLink('roverLinkedRetailers', retailer))
    try {
      const { wasAwarded } = await sendOnce({
        send: async () => (await dispatch(upload('roverSync', about, body, { schema: RoverCollectAnswer }))).data,
        async find() {
          const rewarded = await dispatch(fresh(hasEarnedWeeklyBonuses())).unwrap()
          return !mayBePaidBefore && rewarded.includes(retailer) ? { wasAwarded: true } : undefined
        },
        ifOpen: mayHaveSynced(retailer),
      })
      callback(wasAwarded ? MANUAL_COLLECT_REWARD : 0)
      return { retailer, date: new Date().toISOString(), pointsAwarded: wasAwarded }
    } catch (failure) {
      throw isWanted() ? failure : new NotSentError()
    }
  },
  { changesBalance: true },
)
