import { createAction } from '@reduxjs/toolkit'
import { analytics } from '../../analytics/analytics'
import { describeFailure, messageOf } from '../../api/ApiError'
import { Microblink } from '../../native/Microblink'
import { flashFailure } from '../../utils/flash'
import { getRetailerId } from '../../utils/retailers/retailerIds'
import { RETAILER_ARRAY } from '../../utils/retailers/retailers'
import { forSameUser, UserLeftError } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { rejectAfter, waitAtMost } from '../../utils/timeouts'
import { createAppAsyncThunk, type AppThunk } from '../createAppAsyncThunk'

/** Without a timeout, a partner that never answers would keep the progress dialog open, which cannot be closed. */
export const withUnlinkTimeout = <Result>(unlink: Promise<Result>) =>
  rejectAfter(30 * SECOND, unlink, () => new Error('Unlink operation timed out'))

/** Covers the retailers that are no longer on offer too: Microblink may still hold a sign-in for them. */
export const EVERY_SHOP = RETAILER_ARRAY.filter((retailer) => getRetailerId(retailer) >= 0)

type SignIns = { shops?: string[]; inboxes?: true }

/** The partners may hold these sign-ins although nobody present has the link. */
export const signInsLeft = createAction<SignIns>('staleSignIns/left')
export const signInsRemoved = createAction<SignIns>('staleSignIns/removed')

const LONGEST_REMOVAL = 30 * SECOND

/** By retailer key, since the app's start. */
const signInCounts: Partial<Record<string, number>> = {}

/** What removes an earlier sign-in to the shop does not end this one, however late it reports back. */
export const countSignIn = (shop: string) => void (signInCounts[shop] = (signInCounts[shop] ?? 0) + 1)

/** Signs Microblink out of these shops. Every call is made at once, so the session may end meanwhile. */
export const signOutOf =
  (shops: readonly string[]): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const removed: string[] = []
    const removals = shops.map(async (shop) => {
      const before = signInCounts[shop]
      const isRemoved = await waitAtMost(LONGEST_REMOVAL, Microblink.unlinkRetailer(shop, getRetailerId(shop)))
      if (!isRemoved || signInCounts[shop] !== before) return
      removed.push(shop)
      // Those that end in the same moment share one action.
      await Promise.resolve()
      if (removed.length > 0) dispatch(signInsRemoved({ shops: removed.splice(0) }))
    })
    await Promise.allSettled(removals)
  }

type Unlink = { retailer: string; userId?: number | null; onComplete?: () => void }

/** Unlinks a retailer from Microblink, and shows an error if that fails. Fulfils and rejects with the retailer key. */
export const unlinkAccount = createAppAsyncThunk(
  'unlinkAccount',
  async ({ retailer, onComplete }: Unlink, { rejectWithValue }) => {
    const id = getRetailerId(retailer)
    analytics.trackWithProperties('Unlink Retailer Attempt', { retailer })
    try {
      if (id < 0) {
        analytics.trackWithProperties('Attempt to unlink invalid retailer', { retailer })
        throw new Error('retailer not found')
      }
      if (!(await withUnlinkTimeout(Microblink.unlinkRetailer(retailer, id)))) throw new Error('no result')
    } catch (failure) {
      analytics.trackWithProperties('Unlink Retailer Result', {
        retailer,
        result: 'FAILURE',
        sessionId: messageOf(failure),
        error: describeFailure(failure),
      })
      if (!(failure instanceof UserLeftError)) flashFailure()
      return rejectWithValue(retailer)
    }
    analytics.trackWithProperties('Unlink Retailer Result', { retailer, result: 'SUCCESS' })
    onComplete?.()
    return retailer
  },
)

/** Before a log-out. Every call is made at once, so the session may end without waiting for them. */
export const unlinkAll = createAppAsyncThunk<true, { userId: number } | void>('unlinkAll', async (_, { dispatch }) => {
  analytics.track('Unlink Retailer Attempt (logout)')
  await forSameUser(dispatch(signOutOf(EVERY_SHOP)))
  analytics.trackWithProperties('Unlink Retailer Result (logout)', { result: 'SUCCESS' })
  return true as const
})

/** Only tracks the request: the link stays until `unlinkAccount`. */
export const deleteRetailer = createAppAsyncThunk('deleteRetailer', ({ retailer }: Omit<Unlink, 'onComplete'>) => {
  analytics.trackWithProperties('Delete Retailer Account', { retailer })
  return retailer
})
