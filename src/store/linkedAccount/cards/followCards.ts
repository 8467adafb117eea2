import type { ActionReducerMapBuilder } from '@reduxjs/toolkit'
import { keepIfEqual } from '../../keepIfEqual'
import type { LinkedAccountState } from '../linkedAccountSection'
import { createPlaidLink, deletePlaidLink, getLinkedAccounts } from './cardOperations'

/** What becomes of the linked cards. */
export function followCards(builder: ActionReducerMapBuilder<LinkedAccountState>) {
  builder.addCase(getLinkedAccounts.fulfilled, (state, { payload }) => {
    state.plaidLinks = keepIfEqual(state.plaidLinks, payload.plaidLinks)
    state.hasPreviousPlaidLink = payload.hasPreviousPlaidLink
  })
  builder.addCase(createPlaidLink.fulfilled, (state, { payload: { plaidLinks: card } }) => {
    // A fetch may have brought the new card already.
    state.plaidLinks = [card, ...state.plaidLinks.filter(({ id }) => id !== card.id)]
    state.hasPreviousPlaidLink = true
  })
  builder.addCase(deletePlaidLink.fulfilled, (state, { payload }) => {
    state.plaidLinks = state.plaidLinks.filter(({ id }) => id !== payload)
  })
}
