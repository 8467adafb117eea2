import { apiClient } from '../../api/apiClient'
import { PointsSystemMap } from '../../api/records/pointsSystem'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

export const getPointsSystemMap = createAppAsyncThunk('getPointsSystemMap', async () => {
  const { data } = await apiClient.get('/user/pointsMap', { schema: PointsSystemMap })
  return data
})
