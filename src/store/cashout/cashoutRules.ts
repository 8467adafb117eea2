import type { RootState } from '../rootReducer'

/** The points that a cash-out would pay now: the cash-out service's figure while it is fresh, else the user's own. */
export const cashoutAmount = ({ cashout, auth }: RootState) =>
  cashout.isBalanceCurrent ? cashout.points : auth.currentUser.points

export const reachesMinimum = (state: RootState) => cashoutAmount(state) >= state.cashout.cashoutLimit

export const awaitsOutcome = ({ cashout }: RootState) => cashout.isPayoutOpen && !cashout.isPayingOut
