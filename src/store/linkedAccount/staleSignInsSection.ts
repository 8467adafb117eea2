import { isAnyOf, type Reducer } from '@reduxjs/toolkit'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { createEmailLink } from '../emailAccounts/emailAccountsOperations'
import { linkAccount, linkExisting } from './microblink/loginOperations'
import { signedIn } from './microblink/signIn'
import { EVERY_SHOP, signInsLeft, signInsRemoved, unlinkAccount, unlinkAll } from './unlinkOperations'

/**
 * Sign-ins that the receipt partners may hold although nobody present has that link. They stay listed until their
 * removal has worked, over log-outs and restarts.
 */
export type StaleSignInsState = {
  /** Microblink's, by retailer key. */
  shops: string[]
  /** The shops that somebody has signed in to on this phone: for the others, `shops` only plays it safe. */
  signedInTo: string[]
  inboxes: boolean
  /** The stored copy could not be read, so the links in the store say nothing. Never persisted. */
  areLinksUnknown?: boolean
}

/** For a phone that the app knows nothing about, and for the next person on this one. */
const everySignIn: StaleSignInsState = { shops: [...EVERY_SHOP], signedInTo: [], inboxes: true }

export const signInsForNextPerson = ({ signedInTo }: StaleSignInsState) => ({ ...everySignIn, signedInTo })

const adding = (shops: string[], more: readonly string[]) => [...new Set([...shops, ...more])]
const without = (shops: string[], gone: readonly string[]) => shops.filter((shop) => !gone.includes(shop))

const section = createSection({
  name: 'staleSignIns',
  initialState: everySignIn,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(signInsLeft, (state, { payload: { shops = [], inboxes } }) => {
      state.shops = adding(state.shops, shops)
      state.signedInTo = adding(state.signedInTo, shops)
      state.inboxes ||= !!inboxes
    })
    builder.addCase(signInsRemoved, (state, { payload: { shops = [], inboxes } }) => {
      state.shops = without(state.shops, shops)
      state.signedInTo = without(state.signedInTo, shops)
      state.inboxes &&= !inboxes
    })
    builder.addCase(signedIn, (state, { payload }) => {
      state.signedInTo = adding(state.signedInTo, [payload.retailer])
    })
    // A login that is still running signs out again by itself, unless the app is closed before.
    builder.addCase(unlinkAccount.fulfilled, (state, { payload: shop }) => {
      state.shops = adding(state.shops, [shop])
      state.signedInTo = without(state.signedInTo, [shop])
    })
    // The phone keeps the sign-in also when the link is refused, lost or cut short.
    builder.addCase(createEmailLink.pending, (state) => {
      state.inboxes = true
    })
    // The same person may come back after a log-out, and keeps the inboxes.
    builder.addCase(unlinkAll.pending, (state) => {
      state.shops = [...EVERY_SHOP]
    })
    // When a session has run out, all shops are unlinked, but nobody has signed out of them.
    builder.addMatcher(logout.settled, (state, { meta }) => {
      if (!meta.arg.isUserInitiated) state.shops = [...EVERY_SHOP]
    })
    builder.addMatcher(isAnyOf(linkAccount.fulfilled, linkExisting.fulfilled), (state, { payload }) => {
      state.shops = without(state.shops, [typeof payload === 'string' ? payload : payload.retailer])
    })
  },
})

export const staleSignInsReducer: Reducer<StaleSignInsState> = section.reducer
