import { apiClient } from '../../api/apiClient'
import { PointsSystemMap } from '../../api/records/pointsSystem'
import { createCancellableAsyncThunk } from '../createAppAsyncThunk'

/** Not sent while it runs: every page with amounts asks for it, and a phone has few connections. */
export const getPointsSystemMap = createCancellableAsyncThunk(
  'getPointsSystemMap',
  async () => (await apiClient.get('/user/pointsMap', { schema: PointsSystemMap })).data,
  { secondsElapsedBetweenRequests: 0 },
)
