import type { UserUpdate } from '../../api/records/user'
import { flashFailure } from '../../utils/flash'
import { wasSkipped, type AppThunk } from '../createAppAsyncThunk'
import { updateUser } from './authOperations'

/** An update that the user waits for. Tells whether the server has it, and tells the user when not. */
export const saveToUser =
  (fields: UserUpdate): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const outcome = await dispatch(updateUser(fields))
    if (updateUser.fulfilled.match(outcome)) return true
    if (!wasSkipped(outcome.error)) flashFailure({ endsWithPage: true })
    return false
  }
