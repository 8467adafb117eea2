import { isAnyOf, type Reducer } from '@reduxjs/toolkit'
import type { CurrentUser } from '../../api/records/user'
import { getCashoutInformation, verify2FAWithFacetec } from '../cashout/cashoutOperations'
import { runFacetecCheck } from '../cashout/facetecOperations'
import { payoutFound } from '../cashout/payOnce'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import { verifyAndLogin, verifyAndUpdateNumber } from '../phoneVerification/phoneVerificationOperations'
import { isOutcomeOpen } from '../sendOnce'
import { claimTask, getAllTasks } from '../task/taskOperations'
import {
  balanceKept,
  deleteAccount,
  getCurrentUser,
  hasLeft,
  logout,
  refreshTokenSuccess,
  updateUser,
} from './authOperations'

export type AuthState = {
  currentUser: CurrentUser
  jwt: string | null
  refreshToken: string | null
  isLoggedIn: boolean
  /** The account may have a newer `phoneNumber`. Until the user is fetched again, nobody should rely on it. */
  mayHaveNewNumber: boolean
  /** An `updateUser` is running. */
  isLoading: boolean
  isFetchingUser: boolean
  /** A log-out or the deletion of the account is running. Both end signed out, even when they fail. */
  isLeaving: boolean
}

const initialState: AuthState = {
  currentUser: {
    id: null,
    points: 0,
    allTimePoints: 0,
    hasUserCompletedOnboarding: false,
    email: '',
    phoneNumber: '',
    createdAt: new Date().toISOString(),
    firstName: '',
    lastName: '',
    signupCompleteSource: null,
  },
  jwt: null,
  refreshToken: null,
  isLoggedIn: false,
  mayHaveNewNumber: false,
  isLoading: false,
  isFetchingUser: false,
  isLeaving: false,
}

const section = createSection({
  name: 'auth',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(refreshTokenSuccess, (state, { payload: jwt }) => ({ ...state, jwt, isLoggedIn: true }))

    builder.addCase(verifyAndLogin.fulfilled, (state, { payload: { currentUser, jwt, refreshToken } }) => ({
      ...state,
      currentUser,
      jwt,
      refreshToken,
      isLoggedIn: true,
    }))

    builder.addCase(getCurrentUser.pending, (state) => ({ ...state, isFetchingUser: true }))
    builder.addCase(getCurrentUser.rejected, (state) => ({ ...state, isFetchingUser: false }))
    builder.addCase(getCurrentUser.fulfilled, (state, { payload: { currentUser, jwt } }) => ({
      ...state,
      currentUser: keepIfEqual(state.currentUser, currentUser),
      jwt,
      isLoggedIn: true,
      mayHaveNewNumber: false,
      isFetchingUser: false,
    }))

    builder.addCase(updateUser.pending, (state) => ({ ...state, isLoading: true }))
    builder.addCase(updateUser.rejected, (state) => ({ ...state, isLoading: false }))
    builder.addCase(updateUser.fulfilled, (state, { payload: { currentUser } }) => ({
      ...state,
      currentUser,
      isLoading: false,
    }))

    builder.addCase(verifyAndUpdateNumber.pending, (state) => ({ ...state, mayHaveNewNumber: true }))
    builder.addCase(verifyAndUpdateNumber.rejected, (state, { error }) => ({
      ...state,
      mayHaveNewNumber: isOutcomeOpen(error),
    }))
    builder.addCase(verifyAndUpdateNumber.fulfilled, (state, { meta }) => ({
      ...state,
      mayHaveNewNumber: state.currentUser.phoneNumber !== meta.arg.phoneNumber,
    }))

    builder.addCase(getAllTasks.fulfilled, ({ currentUser }, { payload }) => {
      currentUser.points = payload.points
      currentUser.allTimePoints = payload.allTimePoints
    })

    builder.addCase(getCashoutInformation.fulfilled, ({ currentUser }, { payload }) => {
      currentUser.points = payload.points
    })

    builder.addCase(balanceKept, ({ currentUser }, { payload }) => {
      Object.assign(currentUser, payload)
    })

    // Optimistic update: points are added at once, and rolled back if the claim fails.
    builder.addCase(claimTask.pending, ({ currentUser }, { meta }) => {
      currentUser.points += meta.arg.amount
    })
    builder.addCase(claimTask.rejected, ({ currentUser }, { meta }) => {
      // A cash-out may have emptied the balance meanwhile.
      currentUser.points = Math.max(0, currentUser.points - meta.arg.amount)
    })

    // A cash-out pays the whole balance: after the code, or after the face check where one follows.
    builder.addCase(verify2FAWithFacetec.fulfilled, ({ currentUser }, { payload }) => {
      if (!payload.facetecEnabled) currentUser.points = 0
    })
    builder.addCase(runFacetecCheck.fulfilled, ({ currentUser }, { payload }) => {
      if (!payload.isInCashoutReview && payload.points === 0) currentUser.points = 0
    })
    builder.addCase(payoutFound, ({ currentUser }) => {
      currentUser.points = 0
    })

    builder.addMatcher(isAnyOf(logout.pending, deleteAccount.pending), (state) => ({ ...state, isLeaving: true }))
    builder.addMatcher(hasLeft, () => initialState)
  },
})

export const authReducer: Reducer<AuthState> = section.reducer
