import { apiClient } from '../../api/apiClient'
import { ApiError } from '../../api/ApiError'
import { isPointsSystemMap, readPointsSystemMap } from '../../api/records/pointsSystem'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

export const getPointsSystemMap = createAppAsyncThunk('getPointsSystemMap', async () => {
  const { data } = await apiClient.get<Record<string, unknown>>('/user/pointsMap', { needs: [] })
  // The server may leave out any one amount, which `needs` cannot say; but not all of them.
  if (!isPointsSystemMap(data)) throw new ApiError('The answer lacks the points table')
  return readPointsSystemMap(data)
})
