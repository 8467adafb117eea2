import type { PlaidSuccess } from '../../native/Plaid'
import { sameUser } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { retried } from '../freshFetch'
import { showError } from '../modal/modalSection'
import { claimBankLinkBonus } from '../task/taskOperations'
import { createPlaidLink, getLinkedAccounts, UNABLE_TO_LINK } from './cardOperations'

/** Turns a Plaid success into a card, and resolves with whether it now exists. If not, the "Error" dialog says so. */
export const linkCard =
  (success: PlaidSuccess): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const same = sameUser()
    const cards = () => getState().linkedAccount.plaidLinks
    const known = new Set(cards().map(({ id }) => id))
    const creation = await dispatch(createPlaidLink(success))
    if (!same()) return false
    if (createPlaidLink.fulfilled.match(creation)) return true

    // The card may exist although its answer was lost.
    await dispatch(retried(getLinkedAccounts()))
    if (!same()) return false
    const isLinked = cards().some(({ id }) => !known.has(id))
    if (!isLinked) dispatch(showError(UNABLE_TO_LINK))
    return isLinked
  }

/** The server refuses a claim that arrives before the card, and decides whether a claim pays. */
export const linkCardWithBonus =
  (success: PlaidSuccess): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (await dispatch(linkCard(success))) await dispatch(claimBankLinkBonus())
  }
