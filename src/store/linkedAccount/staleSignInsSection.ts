import { isAnyOf, type Reducer } from '@reduxjs/toolkit'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { createEmailLink } from '../emailAccounts/emailAccountsOperations'
import { linkAccount, linkExisting } from './microblink/loginOperations'
import { EVERY_SHOP, signInsLeft, signInsRemoved, unlinkAll } from './unlinkOperations'

/**
 * Sign-ins that the receipt partners may hold although nobody present has that link. They stay listed until their
 * removal has worked, over log-outs and restarts.
 */
export type StaleSignInsState = {
  /** Microblink's, by retailer key. */
  shops: string[]
  inboxes: boolean
  /** The stored copy could not be read, so the links in the store say nothing. Never persisted. */
  areLinksUnknown?: boolean
}

/** For a phone that the app knows nothing about, and for the next person on this one. */
const everySignIn: StaleSignInsState = { shops: [...EVERY_SHOP], inboxes: true }

const section = createSection({
  name: 'staleSignIns',
  initialState: everySignIn,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(signInsLeft, (state, { payload: { shops = [], ...others } }) => ({
      ...state,
      ...others,
      shops: [...new Set([...state.shops, ...shops])],
    }))
    builder.addCase(signInsRemoved, (state, { payload: { shops = [], inboxes } }) => ({
      ...state,
      inboxes: state.inboxes && !inboxes,
      shops: state.shops.filter((shop) => !shops.includes(shop)),
    }))
    // The phone keeps the sign-in also when the link is refused, lost or cut short.
    builder.addCase(createEmailLink.pending, (state) => ({ ...state, inboxes: true }))
    // The same person may come back after a log-out, and keeps the inboxes.
    builder.addCase(unlinkAll.pending, (state) => ({ ...state, shops: [...EVERY_SHOP] }))
    // After a session that has run out, all shops are unlinked, but nobody has signed out of them.
    builder.addMatcher(logout.settled, (state, { meta }) =>
      meta.arg.isUserInitiated ? state : { ...state, shops: [...EVERY_SHOP] },
    )
    builder.addMatcher(isAnyOf(linkAccount.fulfilled, linkExisting.fulfilled), (state, { payload }) => {
      const linked = typeof payload === 'string' ? payload : payload.retailer
      state.shops = state.shops.filter((shop) => shop !== linked)
    })
  },
})

export const staleSignInsReducer: Reducer<StaleSignInsState> = section.reducer
