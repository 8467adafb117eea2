import type { Reducer } from '@reduxjs/toolkit'
import type { FeaturedGameRecord } from '../../api/records/stored'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import { afterEndedBoost } from '../offers/boostRules'
import { boostsEnded } from '../offers/offersOperations'
import { chooseFeaturedGame, chooseQuickGamingRewards } from './featuredGameOperations'

export type FeaturedGameState = {
  featuredGame: FeaturedGameRecord | null
  /** Their ids, oldest first, the present one included. */
  previouslyFeaturedGames: number[]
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
      state.featuredGame = keepIfEqual(state.featuredGame, payload.newFeaturedGame)
      state.previouslyFeaturedGames = payload.updatedPreviouslyFeaturedGames
    })
    builder.addCase(boostsEnded, ({ featuredGame }) => {
      if (featuredGame) featuredGame.game = afterEndedBoost(featuredGame.game)
    })
    builder.addCase(chooseQuickGamingRewards.fulfilled, (state, { payload }) => {
      state.quickGamingRewards = payload
    })
  },
})

export const featuredGameReducer: Reducer<FeaturedGameState> = section.reducer
