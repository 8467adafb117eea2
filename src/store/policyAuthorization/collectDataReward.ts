import { sameUser } from '../../utils/sameUser'
import { getCurrentUser } from '../auth/authOperations'
import { createAppAsyncThunk, type AppThunk } from '../createAppAsyncThunk'
import { fresh } from '../freshFetch'
import { getTasks } from '../task/taskOperations'
import { claimDataTask, getPolicyAuths } from './policyAuthorizationOperations'

/**
 * Claims the reward for setting data preferences, then refetches the affected data whether or not the claim succeeded.
 */
export const collectDataReward =
  (onUnconfirmed: () => void): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const same = sameUser()
    const isConfirmed = await dispatch(claimDataTask())
    if (same() && !isConfirmed) onUnconfirmed()
    if (same()) await dispatch(getPolicyAuths())
    if (same()) await dispatch(fresh(getTasks()))
    if (same()) await dispatch(getCurrentUser())
  }

/** For a reward that was promised on a page that was left. */
export const collectOwedDataReward = createAppAsyncThunk(
  'collectOwedDataReward',
  (_, { dispatch }) => dispatch(claimDataTask()),
  { changesBalance: 'atEnd' },
)
