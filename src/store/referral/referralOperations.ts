import { createAction } from '@reduxjs/toolkit'
import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { describeFailure } from '../../api/ApiError'
import { PendingReferralsAnswer, ReferralBonus, Referrer, type PendingReferral } from '../../api/records/referral'
import { TASK_TYPE_REFERRAL } from '../../api/records/taskTypes'
import { createAppAsyncThunk, createCancellableAsyncThunk, unlessRunning } from '../createAppAsyncThunk'
import { untilAnswered } from '../owed/untilAnswered'
import { fetchHistory } from '../task/taskOperations'

type Referral = { referringUserID: string | number; firstName: string; lastName: string }

export const setReferralData = createAction<Referrer>('referral/setReferralData')
export const referralAccepted = createAction('referral/referralAccepted')

const trackFailure = (event: string, failure: unknown) =>
  analytics.trackWithProperties(event, { error: JSON.stringify(describeFailure(failure)) })

export const getReferralBonus = createCancellableAsyncThunk(
  'getReferralBonus',
  async (_, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.get('/referral/bonus', { schema: ReferralBonus })
      return data
    } catch {
      return rejectWithValue('getReferralBonus error')
    }
  },
  { secondsElapsedBetweenRequests: 10 },
)

/** Looks up whose code this is. Only the last look-up counts, and none after `setReferralData`. */
export const updateReferralData = createAppAsyncThunk<Referrer, string>(
  'updateReferralData',
  async (code, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.get('/referral/info', {
        params: { code },
        schema: Referrer,
      })
      return data
    } catch {
      return rejectWithValue('updateReferralData error')
    }
  },
)

async function fetchPendingReferrals() {
  const { data } = await apiClient.get('/referral/pending', { schema: PendingReferralsAnswer })
  return data.pendingReferrals
}

export const getPendingReferrals = createAppAsyncThunk<PendingReferral[]>(
  'getPendingReferrals',
  async (_, { rejectWithValue }) => {
    try {
      return await fetchPendingReferrals()
    } catch (failure) {
      trackFailure('Error Fetching Pending Referrals', failure)
      return rejectWithValue('getPendingReferrals error')
    }
  },
)

const MOST_PAGES = 10

async function hasReferralBonus(page = 1): Promise<boolean> {
  const { tasks } = await fetchHistory(page)
  if (tasks.some(({ type }) => type === TASK_TYPE_REFERRAL)) return true
  return tasks.length > 0 && page < MOST_PAGES && hasReferralBonus(page + 1)
}

/** A referral is pending until its bonus has been paid. */
async function findOwnReferral() {
  const isPending = (await fetchPendingReferrals()).some(({ targetIsCurrentUser }) => targetIsCurrentUser)
  return isPending || (await hasReferralBonus()) || undefined
}

/** Tells the server who invited the user. Skipped while it runs; a failure is only tracked. */
export const addReferralCode = createAppAsyncThunk<void, Referral>(
  'addReferralCode',
  async ({ referringUserID, firstName, lastName }, { dispatch }) => {
    const call = {
      send: () => apiClient.post('/referral/add', { referringUserID, firstName, lastName }),
      find: findOwnReferral,
    }
    try {
      await dispatch(untilAnswered<unknown>({ report: 'invitation', about: referringUserID }, call))
      dispatch(referralAccepted())
      analytics.trackWithProperties('Sign Up With Referral', { referringUserID })
    } catch (failure) {
      trackFailure('Error Adding Referral Points', failure)
    }
  },
  { condition: unlessRunning('addReferralCode') },
)
