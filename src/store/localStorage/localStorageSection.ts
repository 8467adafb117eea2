import type { Reducer } from '@reduxjs/toolkit'
import type { NudgeCounter } from '../../api/records/stored'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { getOffers } from '../offers/offersOperations'

export type LocalStorageState = {
  /** How often iOS users were reminded to allow tracking: for this app, and for the game they start. */
  offerWallAttNudge: { zuviATTReminder: NudgeCounter; gameAttReminder: NudgeCounter }
  showOfferWalls: boolean
}

const neverShown: NudgeCounter = { lastShown: '', showCount: 0 }

const initialState: LocalStorageState = {
  offerWallAttNudge: { zuviATTReminder: neverShown, gameAttReminder: neverShown },
  showOfferWalls: false,
}

const shownAgain = ({ showCount } = neverShown) => ({ lastShown: new Date().toISOString(), showCount: showCount + 1 })

const section = createSection({
  name: 'localStorage',
  initialState,
  reducers: {
    incrementZuviAttNudge({ offerWallAttNudge: nudges }) {
      nudges.zuviATTReminder = shownAgain(nudges.zuviATTReminder)
    },
    incrementGameAttNudge({ offerWallAttNudge: nudges }) {
      nudges.gameAttReminder = shownAgain(nudges.gameAttReminder)
    },
  },
  extraReducers(builder) {
    builder.addCase(getOffers.fulfilled, (state, { payload }) => {
      state.showOfferWalls = payload.showOfferWalls
    })
    builder.addCase(logout.fulfilled, () => initialState)
  },
})

export const { incrementZuviAttNudge, incrementGameAttNudge } = section.actions

export const localStorageReducer: Reducer<LocalStorageState> = section.reducer
