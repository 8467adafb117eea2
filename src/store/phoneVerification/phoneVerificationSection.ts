import { isAnyOf, type Reducer } from '@reduxjs/toolkit'
import { createSection } from '../createSection'
import {
  createPhoneVerification,
  validatePhoneUpdate,
  verifyAndLogin,
  verifyAndUpdateNumber,
  type PhoneUpdateFailure,
} from './phoneVerificationOperations'

export type PhoneVerificationState = {
  isLoading: boolean
  /** Where the last code went. */
  phoneNumber: string
  /** A code has been accepted since the app started. */
  isPhoneVerified: boolean
  existingUser: boolean
  /** Why the last new number was refused. */
  errorType: PhoneUpdateFailure['errorType'] | null
  verificationSent: boolean
}

const initialState: PhoneVerificationState = {
  isLoading: false,
  phoneNumber: '',
  isPhoneVerified: false,
  existingUser: false,
  errorType: null,
  verificationSent: false,
}

const section = createSection({
  name: 'phoneVerification',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(createPhoneVerification.fulfilled, (state, { payload }) => ({
      ...state,
      ...payload,
      verificationSent: true,
    }))
    builder.addCase(validatePhoneUpdate.fulfilled, (state, { payload: phoneNumber }) => ({
      ...state,
      phoneNumber,
      verificationSent: true,
    }))
    builder.addCase(validatePhoneUpdate.rejected, (state, { payload, meta }) => {
      if (!meta.aborted) state.errorType = payload?.errorType ?? 'phoneUpdateValidationError'
    })

    builder.addMatcher(isAnyOf(createPhoneVerification.pending, validatePhoneUpdate.pending), (state) => ({
      ...state,
      isLoading: true,
      verificationSent: false,
      errorType: null,
    }))
    builder.addMatcher(isAnyOf(createPhoneVerification.rejected, validatePhoneUpdate.rejected), (state) => {
      state.verificationSent = false
    })
    builder.addMatcher(isAnyOf(verifyAndLogin.pending, verifyAndUpdateNumber.pending), (state) => {
      state.isLoading = true
    })
    builder.addMatcher(isAnyOf(verifyAndLogin.fulfilled, verifyAndUpdateNumber.fulfilled), (state) => {
      state.isPhoneVerified = true
    })
    builder.addMatcher(
      isAnyOf(
        createPhoneVerification.settled,
        verifyAndLogin.settled,
        validatePhoneUpdate.settled,
        verifyAndUpdateNumber.settled,
      ),
      (state) => {
        state.isLoading = false
      },
    )
  },
})

export const phoneVerificationReducer: Reducer<PhoneVerificationState> = section.reducer
