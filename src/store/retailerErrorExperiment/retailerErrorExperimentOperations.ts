import { createAction } from '@reduxjs/toolkit'
import { apiClient } from '../../api/apiClient'
import { IneligibleRetailersAnswer } from '../../api/records/receipts'
import { localDay } from '../../utils/dates'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

/** Claims this week's reward for repairing a retailer. `retailerId` is the retailer key. */
export const markWeeklyErrorEarning = createAppAsyncThunk(
  'retailerErrorExperiment/markWeeklyErrorEarning',
  async ({ retailerId }: { retailerId: string }, { rejectWithValue }) => {
    try {
      await apiClient.post(`/retailer-error-earnings/${encodeURIComponent(retailerId)}/weekly`, { date: localDay() })
      return { retailerId }
    } catch {
      return rejectWithValue('Failed to mark weekly earning')
    }
  },
  { changesBalance: true, outdates: () => [getIneligibleRetailers] },
)

/** Clears the marks of the last week once a new one has begun. */
export const updateWeekStart = createAction('retailerErrorExperiment/updateWeekStart')

export const getIneligibleRetailers = createAppAsyncThunk<string[]>(
  'retailerErrorExperiment/getIneligibleRetailers',
  async (_, { dispatch, rejectWithValue }) => {
    dispatch(updateWeekStart())
    try {
      const { data } = await apiClient.get('/retailer-error-earnings/ineligible', { schema: IneligibleRetailersAnswer })
      return data.ineligibleRetailers
    } catch {
      return rejectWithValue('Failed to fetch ineligible retailers')
    }
  },
)
