import { apiClient } from '../../api/apiClient'
import { UserAttributes } from '../../api/records/userAttributes'
import { createCancellableAsyncThunk } from '../createAppAsyncThunk'

/** A failure returns an empty object: callers can continue without the attributes. */
export const getUserAttributes = createCancellableAsyncThunk(
  'getUserAttributes',
  async (): Promise<UserAttributes> => {
    try {
      const { data } = await apiClient.get('/user/attributes', { schema: UserAttributes })
      return data
    } catch {
      return {}
    }
  },
  { secondsElapsedBetweenRequests: 5 },
)
