import { createAction } from '@reduxjs/toolkit'
import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { describeFailure, wasRefused } from '../../api/ApiError'
import { PendingReferralsAnswer, ReferralBonus, Referrer, type PendingReferral } from '../../api/records/referral'
import { createAppAsyncThunk, createCancellableAsyncThunk, unlessRunning } from '../createAppAsyncThunk'

/** The result of reporting the referrer to the server. "open": sent, but no response arrived. */
export type ReferralPost = 'unsent' | 'open' | 'taken'

type Referral = { referringUserID: string | number; firstName: string; lastName: string }

export const setReferralData = createAction<Referrer>('referral/setReferralData')
export const setReferralPost = createAction<ReferralPost>('referral/setReferralPost')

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

const hasBeenReferred = async () => (await fetchPendingReferrals()).some((referral) => referral.targetIsCurrentUser)

/** Tells the server who invited the user, unless it knows already. Skipped while it runs; a failure is only tracked. */
export const addReferralCode = createAppAsyncThunk<void, Referral>(
  'addReferralCode',
  async ({ referringUserID, firstName, lastName }, { dispatch, getState }) => {
    const before = getState().referral.post
    if (before === 'taken') return
    try {
      if (before === 'unsent' || !(await hasBeenReferred())) {
        dispatch(setReferralPost('open'))
        await apiClient.post('/referral/add', { referringUserID, firstName, lastName })
      }
      dispatch(setReferralPost('taken'))
      analytics.trackWithProperties('Sign Up With Referral', { referringUserID })
    } catch (failure) {
      dispatch(setReferralPost(wasRefused(failure) ? before : 'open'))
      trackFailure('Error Adding Referral Points', failure)
    }
  },
  { condition: unlessRunning('addReferralCode') },
)
