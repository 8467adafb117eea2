import { createAction } from '@reduxjs/toolkit'
import { apiClient } from '../../api/apiClient'
import { IneligibleRetailersAnswer } from '../../api/records/receipts'
import { localDay, thisMonday } from '../../utils/dates'
import { createAppAsyncThunk } from '../createAppAsyncThunk'
import { untilAnswered } from '../owed/untilAnswered'

/** Claims this week's reward for repairing a retailer. `retailerId` is the retailer key. */
export const markWeeklyErrorEarning = createAppAsyncThunk(
  'retailerErrorExperiment/markWeeklyErrorEarning',
  async ({ retailerId }: { retailerId: string }, { dispatch, rejectWithValue }) => {
    const path = `/retailer-error-earnings/${encodeURIComponent(retailerId)}/weekly`
    const call = {
      send: () => apiClient.post(path, { date: localDay() }),
      find: async () => (await dispatch(getIneligibleRetailers()).unwrap()).includes(retailerId) || undefined,
    }
    try {
      await dispatch(untilAnswered<unknown>({ report: 'repair', about: retailerId, week: thisMonday() }, call))
      return { retailerId }
    } catch {
      return rejectWithValue('Failed to mark weekly earning')
    }
  },
  { changesBalance: 'atEnd', outdates: () => [getIneligibleRetailers] },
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
