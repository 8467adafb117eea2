import type { Reducer } from '@reduxjs/toolkit'
import { createSection } from '../createSection'
import { chooseFeaturedGame, chooseQuickGamingRewards } from './featuredGameOperations'
import type { FeaturedGameRecord } from './featuredGameRules'

export type FeaturedGameState = {
  featuredGame: FeaturedGameRecord | null
  /** Oldest first, the present one included. */
  previouslyFeaturedGames: FeaturedGameRecord[]
  /** Two offer ids as text, or none. */
  quickGamingRewards: string[]
}

const initialState: FeaturedGameState = { featuredGame: null, previouslyFeaturedGames: [], quickGamingRewards: [] }

const section = createSection({
  name: 'featuredGame',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(chooseFeaturedGame.fulfilled, (state, { payload }) => {
      state.featuredGame = payload.newFeaturedGame
      state.previouslyFeaturedGames = payload.updatedPreviouslyFeaturedGames
    })
    builder.addCase(chooseQuickGamingRewards.fulfilled, (state, { payload }) => {
      state.quickGamingRewards = payload
    })
  },
})

export const featuredGameReducer: Reducer<FeaturedGameState> = section.reducer
