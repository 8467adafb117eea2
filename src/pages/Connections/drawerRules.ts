import type { ConnectionError } from './shared/connectionErrors'

export const CARD_HEIGHT = 76
export const CARD_GAP = 12
export const MOST_CARDS = 3

const HEADER_AND_MARGINS = 113
const VIEW_ALL_HEIGHT = 40
const LEAST_HEIGHT = 300

export function drawerHeight(errorCount: number, windowHeight: number) {
  const cards = Math.min(errorCount, MOST_CARDS)
  const cardsHeight = Math.max(cards * (CARD_HEIGHT + CARD_GAP) - CARD_GAP, 0)
  const height = HEADER_AND_MARGINS + cardsHeight + (errorCount > MOST_CARDS ? VIEW_ALL_HEIGHT : 0)
  return Math.min(Math.max(height, LEAST_HEIGHT), 0.7 * windowHeight)
}

/** While a session is active, the drawer comes back after each repair with the errors that remain. */
export type ErrorSession = { isActive: boolean; startedAt: number; userDismissed: boolean }

export type DrawerState = { errors: ConnectionError[]; errorSession: ErrorSession; isOpen: boolean }

const IDLE = { isActive: false, startedAt: 0, userDismissed: false }

export const DRAWER_AT_START: DrawerState = { errors: [], errorSession: IDLE, isOpen: false }

export const DISMISSED: DrawerState = { ...DRAWER_AT_START, errorSession: { ...IDLE, userDismissed: true } }

export const opened = (errors: ConnectionError[]): DrawerState => ({
  errors,
  errorSession: { isActive: true, startedAt: Date.now(), userDismissed: false },
  isOpen: true,
})

export const hidden = (state: DrawerState): DrawerState => (state.isOpen ? { ...state, isOpen: false } : state)

export function restored(state: DrawerState, errors: ConnectionError[]): DrawerState {
  if (!state.errorSession.isActive) {
    const staysEmpty = errors.length === 0 && state.errors.length === 0
    return staysEmpty ? state : { ...state, errors }
  }
  return errors.length > 0 ? { ...state, errors, isOpen: true } : DRAWER_AT_START
}
