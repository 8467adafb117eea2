import { apiClient } from '../../api/apiClient'
import { AppControls } from '../../api/records/appControls'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

export const getAppControls = createAppAsyncThunk(
  'getAppControls',
  async () => {
    const { data } = await apiClient.get('/app/controls', { schema: AppControls, forAnyUser: true })
    return data
  },
  { outlivesUser: true },
)
