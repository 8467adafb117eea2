import type { Reducer } from '@reduxjs/toolkit'
import { DEFAULT_REFERRAL_BONUS } from '../../api/records/defaults'
import type { PendingReferral, ReferralBonus, Referrer } from '../../api/records/referral'
import { getCode } from '../../api/referralLink'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { anotherUserSignedIn } from '../userChange'
import {
  codeRefused,
  getPendingReferrals,
  getReferralBonus,
  setReferralData,
  referralAccepted,
  updateReferralData,
} from './referralOperations'

export type ReferralState = Referrer &
  ReferralBonus & {
    pendingReferrals: PendingReferral[]
    /** The code now in the field, until the server has said whose it is. An answer for an older one credits nobody. */
    awaitedCode: string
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
  awaitedCode: '',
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
      awaitedCode: '',
      isFromLink: payload.referringUserId !== null,
    }))
    builder.addCase(referralAccepted, (state) => ({ ...state, isAccepted: true }))

    // Clear the referrer until the new code is resolved, unless a link has named them with the same code.
    builder.addCase(updateReferralData.pending, (state, { meta: { arg: code } }) => ({
      ...state,
      ...(getCode(state.referringLink).toUpperCase() !== code.toUpperCase() && NOBODY),
      awaitedCode: code,
      isFromLink: false,
    }))
    builder.addCase(updateReferralData.fulfilled, (state, { payload, meta }) =>
      meta.arg === state.awaitedCode ? { ...state, ...payload, awaitedCode: '' } : state,
    )
    builder.addCase(codeRefused, (state, { payload: code }) =>
      code === state.awaitedCode ? { ...state, awaitedCode: '' } : state,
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
