import { createAction, isAnyOf } from '@reduxjs/toolkit'
import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { answerOf, describeFailure, isFinalRefusal, isNotAccepted } from '../../api/ApiError'
import { CurrentUserAnswer, UpdatedUserAnswer, type User, type UserUpdate } from '../../api/records/user'
import { removeTokens } from '../../api/tokens'
import { KeyValueStore } from '../../native/KeyValueStore'
import { sameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import { createAppAsyncThunk } from '../createAppAsyncThunk'
import { refreshActiveChecklistForTask } from '../dataLinkChecklist/dataLinkChecklistOperations'
import { removeAllCredentials } from '../linkedAccount/credentials'

export const refreshTokenSuccess = createAction<string>('auth/refreshTokenSuccess')
export const balanceKept = createAction<Pick<User, 'points' | 'allTimePoints'>>('auth/balanceKept')
export const clearUserStore = createAction('auth/clearUserStore')

export const getCurrentUser = createAppAsyncThunk('getCurrentUser', async () => {
  const { data, sentToken } = await apiClient.get('/user', { schema: CurrentUserAnswer })
  const { currentUser, experiments, experimentsV2 } = data
  analytics.identify(currentUser)
  return { currentUser, jwt: sentToken, experiments, experimentsV2 }
})

export const UPDATE_REFUSED = 'userUpdate error'

export const updateUser = createAppAsyncThunk(
  'updateUser',
  async (fields: UserUpdate, { dispatch, rejectWithValue }) => {
    const same = sameUser()
    try {
      const { data } = await apiClient.post('/user/update', fields, {
        schema: UpdatedUserAnswer,
        repeatable: true,
      })
      if (fields.hasEnabledLocationServices) void dispatch(refreshActiveChecklistForTask('location_rewards'))
      return { currentUser: data.user, experiments: data.experiments, experimentsV2: data.experimentsV2 }
    } catch (failure) {
      // After a log-out the event would attribute these fields to the next user.
      if (same()) {
        // Only the names: the values are somebody's income, ethnicity or children.
        const properties = { fields: Object.keys(fields), err: describeFailure(failure) }
        analytics.trackWithProperties('Error Updating User Property', properties)
      }
      return rejectWithValue(isNotAccepted(failure) ? UPDATE_REFUSED : 'userUpdate unanswered')
    }
  },
)

export const logout = createAppAsyncThunk(
  'logout',
  async ({ isUserInitiated }: { isUserInitiated: boolean }, { rejectWithValue }) => {
    const leave = async () => {
      if (isUserInitiated) {
        analytics.track('Logout')
        analytics.reset()
      }
      await removeTokens()
    }
    try {
      await leave()
    } catch {
      await leave().catch(() => {})
      return rejectWithValue('logoutError')
    }
  },
  { outlivesUser: true },
)

/** A refused deletion leaves the account. After any other failure nobody knows whether it still exists. */
type DeletionFailure = { errorType: 'deleteAccountError'; isRefused: boolean }

/** After a lost answer the deletion is sent again, and the server no longer knows a deleted account. */
const isDeletionRefused = (failure: unknown) => isFinalRefusal(failure) && answerOf(failure)?.status !== 404

/** Fulfils, with the user's id, exactly when the server has deleted the account. The user is signed out either way. */
export const deleteAccount = createAppAsyncThunk<number | null, void, DeletionFailure>(
  'deleteAccount',
  async (_, { getState, rejectWithValue }) => {
    const same = sameUser()
    const { auth, linkedAccount } = getState()
    analytics.track('Delete Account')
    const [deletion] = await Promise.allSettled([apiClient.delete('/user')])
    // Not before the answer: if the app is closed meanwhile, its next start shows whether the account still exists.
    const removals = same()
      ? await Promise.allSettled([
          removeTokens().catch(removeTokens),
          waitAtMost(5 * SECOND, KeyValueStore.remove('fcmToken')),
        ])
      : []

    const failed = [deletion, ...removals].find((step) => step.status === 'rejected')
    if (failed) analytics.trackWithProperties('Delete Account Error', { error: describeFailure(failed.reason) })
    const isRefused = deletion.status === 'rejected' && isDeletionRefused(deletion.reason)
    // Also when the outcome is unknown: if the account is gone, there is no later chance.
    if (!isRefused && auth.currentUser.id !== null) {
      await waitAtMost(5 * SECOND, removeAllCredentials(auth.currentUser.id, linkedAccount))
    }
    if (deletion.status === 'rejected') return rejectWithValue({ errorType: 'deleteAccountError', isRefused })
    return auth.currentUser.id
  },
  { outlivesUser: true },
)

export const hasLeft = isAnyOf(logout.settled, deleteAccount.settled, clearUserStore)

// A log-out ends the session twice: requests started while the tokens are being removed still carry the old token.
export const isLeaving = isAnyOf(logout.pending, hasLeft)
