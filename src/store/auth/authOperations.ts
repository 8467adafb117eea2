import { createAction } from '@reduxjs/toolkit'
import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { describeFailure } from '../../api/ApiError'
import type { Experiments } from '../../api/records/experiments'
import { readUser, type User } from '../../api/records/user'
import { removeTokens } from '../../api/tokens'
import { KeyValueStore } from '../../native/KeyValueStore'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

export const refreshTokenSuccess = createAction<string>('auth/refreshTokenSuccess')
export const clearUserStore = createAction('auth/clearUserStore')

export const getCurrentUser = createAppAsyncThunk('getCurrentUser', async () => {
  const { data, sentToken } = await apiClient.get<{ currentUser: User } & Experiments>('/user', {
    needs: ['currentUser.id', 'currentUser.points?:number'],
  })
  const currentUser = readUser(data.currentUser)
  analytics.identify(currentUser)
  return { currentUser, jwt: sentToken, experiments: data.experiments, experimentsV2: data.experimentsV2 }
})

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

export const deleteAccount = createAppAsyncThunk(
  'deleteAccount',
  async (_, { rejectWithValue }) => {
    analytics.track('Delete Account')
    try {
      await Promise.all([apiClient.delete('/user'), removeTokens(), KeyValueStore.remove('fcmToken')])
    } catch (failure) {
      analytics.trackWithProperties('Delete Account Error', { error: describeFailure(failure) })
      return rejectWithValue('deleteAccountError')
    }
  },
  { outlivesUser: true },
)
