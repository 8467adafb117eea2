import { analytics } from '../../analytics/analytics'
import { logToCrashLog } from '../../analytics/crashLog'
import { apiClient } from '../../api/apiClient'
import { answerOf, describeFailure } from '../../api/ApiError'
import { CodeSentAnswer, SignInAnswer } from '../../api/records/user'
import { settings } from '../../api/settings'
import { writeTokens } from '../../api/tokens'
import { samePage } from '../../utils/samePage'
import { getCurrentUser } from '../auth/authOperations'
import { createAppAsyncThunk } from '../createAppAsyncThunk'
import { fresh } from '../freshFetch'
import { isOutcomeOpen, sendOnce } from '../sendOnce'
import { reportSignIn } from './reportSignIn'

const INVALID_NUMBER =
  'This phone number is invalid because it is either a non-US, VoIP or Landline number. Please use a different phone number.'
const NOT_SENT = 'Something went wrong verifying your phone number. Please try again.'

type CodeRequest = { phoneNumber: string; verificationType: 'login'; isResend?: boolean }
type TypedCode = { phoneNumber: string; code: string }

export type PhoneUpdateFailure = {
  errorType: 'phoneUpdateValidationError' | 'invalidPhoneNumber' | 'twilioError'
  errorMessage?: string
}

export const createPhoneVerification = createAppAsyncThunk(
  'createPhoneVerification',
  async ({ phoneNumber, verificationType, isResend }: CodeRequest, { rejectWithValue }) => {
    const isHere = samePage()
    try {
      const { data } = await apiClient.post(
        '/user/sendVerificationCode',
        { phoneNumber, verificationType },
        { schema: CodeSentAnswer },
      )
      analytics.track(isResend ? 'Re-send Phone Verification' : 'Phone Verification Sent')
      return { phoneNumber, existingUser: data.existingUser }
    } catch (failure) {
      const isInvalid = answerOf(failure)?.data.code === 'invalidPhoneNumber'
      if (isInvalid) {
        analytics.track(isResend ? 'Re-send Phone Verification Error' : 'Verify Invalid Phone Number')
      } else {
        const event = isResend ? 'Re-send Phone Verification Error' : 'Twilio Error Create Phone Verification'
        analytics.trackWithProperties(event, { error: describeFailure(failure) })
      }
      if (!isHere()) throw failure
      return rejectWithValue(isInvalid ? INVALID_NUMBER : NOT_SENT)
    }
  },
)

export const verifyAndLogin = createAppAsyncThunk(
  'verifyAndLogin',
  async ({ phoneNumber, code }: TypedCode, { dispatch, rejectWithValue }) => {
    try {
      const { data, status } = await apiClient.post(
        '/user/verifyAndLogin',
        { phoneNumber, verificationCode: code },
        { schema: SignInAnswer },
      )
      const { jwt, refreshToken, user: currentUser, experiments, experimentsV2 } = data
      await writeTokens({ jwt, refreshToken })
      dispatch(reportSignIn(currentUser, { isNewAccount: status === 201 }))
      return { jwt, refreshToken, currentUser, experiments, experimentsV2 }
    } catch (failure) {
      logToCrashLog(failure, 'Phone Verification Error')
      analytics.trackWithProperties('Error User login/signup', { error: describeFailure(failure) })
      return rejectWithValue(
        answerOf(failure)?.status === 404
          ? `This account has been deactivated. Please contact ${settings.supportEmail} to re-activate your account.`
          : 'Unable to verify your phone. Please try again.',
      )
    }
  },
)

/** Checks a new number for the signed-in user, and has a code sent to it. */
export const validatePhoneUpdate = createAppAsyncThunk<string, string, PhoneUpdateFailure>(
  'validatePhoneUpdate',
  async (phoneNumber, { rejectWithValue }) => {
    const isHere = samePage()
    function failWith(reason: PhoneUpdateFailure, failure: unknown) {
      if (!isHere()) throw failure
      return rejectWithValue(reason)
    }
    try {
      await apiClient.post('/user/validatePhoneUpdate', { phoneNumber })
      analytics.track('Phone Update Verification Sent')
      return phoneNumber
    } catch (failure) {
      const code = answerOf(failure)?.data.code
      if (code === 'phoneUpdateValidationError') {
        analytics.trackWithProperties('Phone Update Blocked', { err: describeFailure(failure) })
        return failWith({ errorType: code }, failure)
      }
      if (code === 'invalidPhoneNumber') {
        analytics.track('Phone Update Invalid Phone Number')
        return failWith({ errorType: code, errorMessage: INVALID_NUMBER }, failure)
      }
      analytics.trackWithProperties('Twilio Error Create Phone Verification', { error: describeFailure(failure) })
      return failWith({ errorType: 'twilioError', errorMessage: NOT_SENT }, failure)
    }
  },
)

/** Until the user is fetched again, the store has the old number, see `mayHaveNewNumber`. */
export const verifyAndUpdateNumber = createAppAsyncThunk(
  'verifyAndUpdateNumber',
  async ({ phoneNumber, code }: TypedCode, { dispatch, rejectWithValue }) => {
    try {
      await sendOnce<unknown>({
        send: () => apiClient.post('/user/verifyAndUpdateNumber', { phoneNumber, verificationCode: code }),
        find: async () => {
          const { currentUser } = await dispatch(fresh(getCurrentUser())).unwrap()
          return currentUser.phoneNumber === phoneNumber ? 'changed' : undefined
        },
        findAfterRefusal: true,
        // A later sign-in with the wrong one of the two numbers would open an empty account.
        ifOpen:
          'The connection was lost, and your number may have changed already. Check your profile before you log out.',
      })
    } catch (failure) {
      analytics.trackWithProperties('Update Phone Number Error', { err: describeFailure(failure) })
      if (isOutcomeOpen(failure)) throw failure
      return rejectWithValue('Unable to update phone number. Please try again.')
    }
  },
  { outdates: () => [getCurrentUser] },
)
