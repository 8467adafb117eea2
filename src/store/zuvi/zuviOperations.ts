import { apiClient } from '../../api/apiClient'
import { readAppControls } from '../../api/records/appControls'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

export const getAppControls = createAppAsyncThunk(
  'getAppControls',
  async () => {
    const { data } = await apiClient.get<Record<string, unknown>>('/app/controls', { needs: [], forAnyUser: true })
    return readAppControls(data)
  },
  { outlivesUser: true },
)
