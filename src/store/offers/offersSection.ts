import type { Reducer } from '@reduxjs/toolkit'
import type {
  BitlabsGameOffer,
  GameCategory,
  NativeOffer,
  OfferTag,
  WeeklyGamingStreak,
} from '../../api/records/offers'
import { upsert } from '../../utils/upsert'
import { createSection } from '../createSection'
import { afterEndedBoost } from './boostRules'
import { boostsEnded, getOfferById, getOffers, updateUserGamingPreferences } from './offersOperations'

export type OffersState = {
  actions: NativeOffer[]
  /** The unlocked ones. */
  games: NativeOffer[]
  lockedGames: NativeOffer[]
  nextRefreshAt: string
  userPreferences: { gameCategories: GameCategory[] }
  /** No call of the app fills these lists. */
  bitlabsGames: { offers: BitlabsGameOffer[]; startedOffers: BitlabsGameOffer[]; isLoading: boolean }
  streaks: { weekly: WeeklyGamingStreak }
  filterableGameCategories: OfferTag[]
  isFetchingOffers: boolean
}

const initialState: OffersState = {
  actions: [],
  games: [],
  lockedGames: [],
  nextRefreshAt: '',
  userPreferences: { gameCategories: [] },
  bitlabsGames: { offers: [], startedOffers: [], isLoading: false },
  streaks: { weekly: { activeThisWeek: false, weekStreak: 0 } },
  filterableGameCategories: [],
  isFetchingOffers: false,
}

const section = createSection({
  name: 'offers',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(getOffers.pending, (state) => ({ ...state, isFetchingOffers: true }))
    builder.addCase(getOffers.rejected, (state) => ({ ...state, isFetchingOffers: false }))
    builder.addCase(getOffers.fulfilled, (state, { payload }) => ({
      ...state,
      actions: payload.actions,
      games: payload.games.filter((game) => !game.locked),
      lockedGames: payload.games.filter((game) => game.locked),
      streaks: payload.streaks ?? state.streaks,
      nextRefreshAt: payload.nextRefreshAt,
      filterableGameCategories: payload.filterableGameCategories,
      isFetchingOffers: false,
    }))

    builder.addCase(getOfferById.fulfilled, (state, { payload: offer }) => {
      if (offer.type === 'action') return upsert(state.actions, offer)
      const [joins, leaves] = offer.locked ? (['lockedGames', 'games'] as const) : (['games', 'lockedGames'] as const)
      upsert(state[joins], offer)
      state[leaves] = state[leaves].filter(({ id }) => id !== offer.id)
    })

    builder.addCase(boostsEnded, (state) => ({
      ...state,
      games: state.games.map(afterEndedBoost),
      lockedGames: state.lockedGames.map(afterEndedBoost),
      actions: state.actions.map(afterEndedBoost),
    }))
    builder.addCase(updateUserGamingPreferences.fulfilled, (state, { payload }) => {
      state.userPreferences = payload
    })
  },
})

export const offersReducer: Reducer<OffersState> = section.reducer
