import { readIfUnread } from '../awaitRead'
import type { AppThunk } from '../createAppAsyncThunk'
import { hasRead } from '../pendingRequests/pendingRequestsRules'
import type { RootState } from '../rootReducer'
import { getLinkedEmailAccounts } from './emailAccountsOperations'
import { firstLinkIncentive } from './emailAccountsRules'

/** The bonus for linking an inbox now. 0 until the inboxes have been read. */
export const inboxBonusOf = (state: RootState) =>
  firstLinkIncentive(state.emailAccounts, hasRead(state, getLinkedEmailAccounts))

/** The same for the press that links one, which passes it to `createEmailLink`: afterwards there is no bonus. */
export const readInboxBonus = (): AppThunk<Promise<number>> => async (dispatch, getState) => {
  await dispatch(readIfUnread(getLinkedEmailAccounts))
  return inboxBonusOf(getState())
}
