import { isAnyOf, type Reducer } from '@reduxjs/toolkit'
import type { DailyPlayCounts } from '../../api/records/games'
import { createSection } from '../createSection'
import { getOffers } from '../offers/offersOperations'
import { getPlayCounts, submitGameResult } from './zuviGameOperations'

export type ZuviGameState = {
  dailyPlayCounts: DailyPlayCounts
  /** The counts are being fetched, with the offers, or a result is being sent. */
  loading: boolean
  /** Finished plays whose report has no answer yet, and that `dailyPlayCounts` may therefore lack. */
  pendingReports: number
  error: string | null
  /** Which list of games the next game-over screen shows. */
  lastShownScreenType: 'similar' | 'recommended'
}

const initialState: ZuviGameState = {
  dailyPlayCounts: {},
  loading: false,
  pendingReports: 0,
  error: null,
  lastShownScreenType: 'similar',
}

function flipScreenType(state: ZuviGameState) {
  state.lastShownScreenType = state.lastShownScreenType === 'similar' ? 'recommended' : 'similar'
}

const section = createSection({
  name: 'game',
  initialState,
  reducers: { toggleScreenType: flipScreenType },
  extraReducers(builder) {
    builder.addCase(submitGameResult.fulfilled, (state, { meta: { arg } }) => {
      state.dailyPlayCounts[arg.gameName] = (state.dailyPlayCounts[arg.gameName] ?? 0) + 1
      flipScreenType(state)
    })
    builder.addCase(submitGameResult.pending, (state) => {
      state.pendingReports += 1
    })
    builder.addCase(getOffers.rejected, (state, { error }) => {
      state.error = error.message ?? 'Failed to fetch daily game status'
    })
    builder.addMatcher(submitGameResult.settled, (state) => {
      state.pendingReports -= 1
    })
    builder.addMatcher(isAnyOf(getOffers.fulfilled, getPlayCounts.fulfilled), (state, { payload }) => {
      state.dailyPlayCounts = { ...payload.zuviGameInfo?.dailyPlayCounts }
    })
    builder.addMatcher(isAnyOf(submitGameResult.pending, getOffers.pending, getPlayCounts.pending), (state) => {
      state.loading = true
      state.error = null
    })
    builder.addMatcher(isAnyOf(submitGameResult.settled, getOffers.settled, getPlayCounts.settled), (state) => {
      state.loading = false
    })
  },
})

export const { toggleScreenType } = section.actions

export const zuviGameReducer: Reducer<ZuviGameState> = section.reducer
