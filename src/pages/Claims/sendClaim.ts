import type { TaskRecord } from '../../api/records/task'
import type { AppThunk } from '../../store/createAppAsyncThunk'
import { claimTask } from '../../store/task/taskOperations'
import { showFlash } from '../../utils/flash'
import { UNCONFIRMED } from './shared/unconfirmed'

const REFUSED = 'Your claim failed. Please try again.'

/** Claims the task. Points are added optimistically, so the user is told when they are rolled back. */
export const sendClaim =
  (task: TaskRecord, onFailed?: () => void): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const outcome = await dispatch(claimTask(task))
    if (!claimTask.rejected.match(outcome) || !outcome.payload) return
    showFlash(outcome.payload.isRefused ? { message: REFUSED, type: 'danger' } : { message: UNCONFIRMED })
    onFailed?.()
  }
