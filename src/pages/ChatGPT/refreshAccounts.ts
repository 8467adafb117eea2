import { getCurrentUser } from '../../store/auth/authOperations'
import { getLinkedChatGPTAccounts } from '../../store/chatGPT/chatGPTOperations'
import type { AppThunk } from '../../store/createAppAsyncThunk'
import { fresh } from '../../store/freshFetch'
import { sameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'

const LONGEST_WAIT_MS = 5 * SECOND

/** Fetches the accounts, then the user if asked. Gives up on a slow server, because pages wait for it to close. */
export const refreshAccounts =
  ({ withUser = false } = {}): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const same = sameUser()
    async function fetchAll() {
      await dispatch(fresh(getLinkedChatGPTAccounts()))
      if (withUser && same()) await dispatch(getCurrentUser())
    }
    await waitAtMost(LONGEST_WAIT_MS, fetchAll())
  }
