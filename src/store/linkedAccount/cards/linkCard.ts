import type { PlaidSuccess } from '../../../native/Plaid'
import { sameUser } from '../../../utils/sameUser'
import type { AppThunk } from '../../createAppAsyncThunk'
import { retried } from '../../freshFetch'
import { showError } from '../../modal/modalSection'
import type { RootState } from '../../rootReducer'
import { claimBankLinkBonus } from '../../task/taskOperations'
import { createPlaidLink, getLinkedAccounts, UNABLE_TO_LINK } from './cardOperations'
import { cardBonusPromised } from '../linkedAccountSection'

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

export const isCardBonusDue = ({ linkedAccount: { cardsBeforeBonus, plaidLinks } }: RootState) =>
  !!cardsBeforeBonus && plaidLinks.some(({ id }) => !cardsBeforeBonus.includes(id))

/** The server refuses a claim that arrives before the card, and decides whether a claim pays. */
export const claimDueCardBonus = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (isCardBonusDue(getState())) await dispatch(claimBankLinkBonus())
}

/** The promise is stored first, so that Home can keep it if the card turns up only later. */
export const linkCardWithBonus =
  (success: PlaidSuccess): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(cardBonusPromised())
    if (await dispatch(linkCard(success))) await dispatch(claimDueCardBonus())
  }
