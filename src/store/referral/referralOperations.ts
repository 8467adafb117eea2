import { createAction } from '@reduxjs/toolkit'
import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { describeFailure, isNotAccepted } from '../../api/ApiError'
import { PendingReferralsAnswer, ReferralBonus, Referrer, type PendingReferral } from '../../api/records/referral'
import { TASK_TYPE_REFERRAL } from '../../api/records/taskTypes'
import { createAppAsyncThunk, createCancellableAsyncThunk, unlessRunning } from '../createAppAsyncThunk'
import { isAutomaticRepeat } from '../freshFetch'
import { findOwed } from '../owed/owedRules'
import { untilAnswered } from '../owed/untilAnswered'
import { wasPaid } from '../task/taskOperations'

type Referral = { referringUserID: string | number; firstName: string; lastName: string }

export const setReferralData = createAction<Referrer>('referral/setReferralData')
export const referralAccepted = createAction('referral/referralAccepted')
/** The server does not know this code. */
export const codeRefused = createAction<string>('referral/codeRefused')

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

const lookUp = async (code: string) =>
  (await apiClient.get('/referral/info', { params: { code }, schema: Referrer })).data

/** Looks up whose code this is. Only the last code counts, and none after `setReferralData`. */
export const updateReferralData = createAppAsyncThunk<Referrer, string>(
  'updateReferralData',
  async (code, { dispatch, rejectWithValue }) => {
    try {
      return await lookUp(code)
    } catch (failure) {
      if (isNotAccepted(failure)) dispatch(codeRefused(code))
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
  async (_, { rejectWithValue, extra }) => {
    try {
      return await fetchPendingReferrals()
    } catch (failure) {
      if (!isAutomaticRepeat(extra)) trackFailure('Error Fetching Pending Referrals', failure)
      return rejectWithValue('getPendingReferrals error')
    }
  },
)

/** A referral is pending until its bonus has been paid. */
async function findOwnReferral() {
  const isPending = (await fetchPendingReferrals()).some(({ targetIsCurrentUser }) => targetIsCurrentUser)
  return isPending || (await wasPaid(TASK_TYPE_REFERRAL)) || undefined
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

/** The same for a code whose look-up has had no answer yet. One that the server does not know is forgotten. */
export const addAwaitedCode = createAppAsyncThunk<void, string>(
  'addAwaitedCode',
  async (code, { dispatch, getState }) => {
    const report = { report: 'invitationCode', about: code } as const
    async function send() {
      const referrer = await lookUp(code).catch((failure) => {
        if (!isNotAccepted(failure)) throw failure
      })
      // Meanwhile another code may have taken its place.
      if (!referrer?.referringUserId || !findOwed(getState(), report)) return
      const { firstName, lastName } = getState().auth.currentUser
      await dispatch(addReferralCode({ referringUserID: referrer.referringUserId, firstName, lastName }))
    }
    await dispatch(untilAnswered(report, { send }))
  },
)
