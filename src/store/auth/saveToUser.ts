import type { UserUpdate } from '../../api/records/user'
import { flashFailure } from '../../utils/flash'
import { wasSkipped, type AppThunk } from '../createAppAsyncThunk'
import { UPDATE_REFUSED, updateUser } from './authOperations'

/** A user update that the page waits for. Returns whether it was saved, and shows an error if not. */
export const saveToUser =
  (fields: UserUpdate): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const outcome = await dispatch(updateUser(fields))
    if (updateUser.fulfilled.match(outcome)) return true
    if (!wasSkipped(outcome.error)) flashFailure({ endsWithPage: true })
    return false
  }

/** The same with an e-mail address. The server refuses one that another account has. */
export const saveEmail =
  (fields: UserUpdate): AppThunk<Promise<'saved' | 'inUse' | 'failed'>> =>
  async (dispatch) => {
    const outcome = await dispatch(updateUser(fields))
    if (updateUser.fulfilled.match(outcome)) return 'saved'
    if (outcome.payload === UPDATE_REFUSED) return 'inUse'
    if (!wasSkipped(outcome.error)) flashFailure({ endsWithPage: true })
    return 'failed'
  }
