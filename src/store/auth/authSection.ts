import { createSlice, isAnyOf, type Reducer } from '@reduxjs/toolkit'
import type { CurrentUser } from '../../api/records/user'
import { verifyAndLogin } from '../phoneVerification/phoneVerificationOperations'
import { clearUserStore, deleteAccount, getCurrentUser, logout, refreshTokenSuccess } from './authOperations'

export type AuthState = {
  currentUser: CurrentUser
  jwt: string | null
  refreshToken: string | null
  isLoggedIn: boolean
  /** An `updateUser` is running. */
  isLoading: boolean
  isFetchingUser: boolean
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
  isLoading: false,
  isFetchingUser: false,
}

const section = createSlice({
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
      currentUser,
      jwt,
      isLoggedIn: true,
      isFetchingUser: false,
    }))

    builder.addMatcher(isAnyOf(logout.settled, deleteAccount.settled, clearUserStore), () => initialState)
  },
})

export const authReducer: Reducer<AuthState> = section.reducer
