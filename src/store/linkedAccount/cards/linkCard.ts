import type { PlaidSuccess } from '../../../native/Plaid'
import { wasSkipped, type AppThunk } from '../../createAppAsyncThunk'
import { showError } from '../../modal/modalSection'
import { findOwed } from '../../owed/owedRules'
import { owe } from '../../owed/untilAnswered'
import { isActionPendingOrRecent } from '../../pendingRequests/pendingRequestsRules'
import type { RootState } from '../../rootReducer'
import { isOutcomeOpen } from '../../sendOnce'
import { claimBankLinkBonus } from '../../task/taskOperations'
import { createPlaidLink, UNABLE_TO_LINK } from './cardOperations'

/** Turns a Plaid success into a card, and resolves with whether it now exists. If not, a dialog says so. */
export const linkCard =
  (success: PlaidSuccess): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const creation = await dispatch(createPlaidLink(success))
    if (createPlaidLink.fulfilled.match(creation)) return true
    if (!wasSkipped(creation.error) && !isOutcomeOpen(creation.error)) dispatch(showError(UNABLE_TO_LINK))
    return false
  }

/** A second link meanwhile would most likely be of the same card. */
export const isSavingCard = ({ pendingRequests }: RootState) =>
  isActionPendingOrRecent(createPlaidLink.typePrefix, pendingRequests.pendingRequests, 0)

/** The server refuses a claim that arrives before the card. */
export function isCardBonusDue(state: RootState) {
  const owed = findOwed(state, { report: 'cardBonus' })
  return !!owed && state.linkedAccount.plaidLinks.some(({ id }) => !owed.cardsBefore?.includes(id))
}

/** The server decides whether a claim pays. */
export const claimDueCardBonus = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (isCardBonusDue(getState())) await dispatch(claimBankLinkBonus())
}

/** The promise is stored first, so that Home can keep it if the card turns up only later. */
export const linkCardWithBonus =
  (success: PlaidSuccess): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(owe({ report: 'cardBonus', cardsBefore: getState().linkedAccount.plaidLinks.map(({ id }) => id) }))
    if (await dispatch(linkCard(success))) await dispatch(claimDueCardBonus())
  }
