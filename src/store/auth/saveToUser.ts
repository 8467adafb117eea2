import type { UserUpdate } from '../../api/records/user'
import { flashFailure } from '../../utils/flash'
import { wasSkipped, type AppThunk } from '../createAppAsyncThunk'
import { updateUser } from './authOperations'

/** A user update that the page waits for. Returns whether it was saved, and shows an error if not. */
export const saveToUser =
  (fields: UserUpdate): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const outcome = await dispatch(updateUser(fields))
    if (updateUser.fulfilled.match(outcome)) return true
    if (!wasSkipped(outcome.error)) flashFailure({ endsWithPage: true })
    return false
  }
