import type { Reducer } from '@reduxjs/toolkit'
import { DEFAULT_REFERRAL_BONUS } from '../../api/records/defaults'
import type { PendingReferral, ReferralBonus, Referrer } from '../../api/records/referral'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { anotherUserSignedIn } from '../userChange'
import {
  getPendingReferrals,
  getReferralBonus,
  setReferralData,
  referralAccepted,
  updateReferralData,
} from './referralOperations'

export type ReferralState = Referrer &
  ReferralBonus & {
    pendingReferrals: PendingReferral[]
    /** The look-up for the code now in the field. A late response to an older one would credit the wrong person. */
    awaitedLookUp: string | null
    /** A link named the referrer, after whatever was typed into the code field. */
    isFromLink: boolean
    /** The server knows who invited the user. */
    isAccepted: boolean
  }

const NOBODY: Referrer = { referringUserId: null, referringUserName: null, referringLink: null }

const initialState: ReferralState = {
  ...NOBODY,
  ...DEFAULT_REFERRAL_BONUS,
  pendingReferrals: [],
  awaitedLookUp: null,
  isFromLink: false,
  isAccepted: false,
}

const section = createSection({
  name: 'referral',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(setReferralData, (state, { payload }) => ({
      ...state,
      ...payload,
      awaitedLookUp: null,
      isFromLink: payload.referringUserId !== null,
    }))
    builder.addCase(referralAccepted, (state) => ({ ...state, isAccepted: true }))

    // Clear the referrer until the new code is resolved, so that a failed look-up needs no cleanup.
    builder.addCase(updateReferralData.pending, (state, { meta }) => ({
      ...state,
      ...NOBODY,
      awaitedLookUp: meta.requestId,
      isFromLink: false,
    }))
    builder.addCase(updateReferralData.fulfilled, (state, { payload, meta }) =>
      meta.requestId === state.awaitedLookUp ? { ...state, ...payload, awaitedLookUp: null } : state,
    )

    builder.addCase(getReferralBonus.fulfilled, (state, { payload }) => ({ ...state, ...payload }))
    builder.addCase(getReferralBonus.rejected, (state) => ({ ...state, ...DEFAULT_REFERRAL_BONUS }))
    builder.addCase(getPendingReferrals.fulfilled, (state, { payload }) => ({ ...state, pendingReferrals: payload }))

    // Keep the referrer, who invited the new user. The rest belonged to the previous user.
    builder.addCase(anotherUserSignedIn, (state) => {
      state.pendingReferrals = []
      state.isAccepted = false
    })
    builder.addMatcher(logout.settled, () => initialState)
  },
})

export const referralReducer: Reducer<ReferralState> = section.reducer
