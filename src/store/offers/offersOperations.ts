import { createAction } from '@reduxjs/toolkit'
import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import {
  GamingPreferences,
  NativeOffer,
  OffersResponse,
  WebOffersAnswer,
  type GameCategory,
} from '../../api/records/offers'
import { os } from '../../utils/platform'
import { createAppAsyncThunk, createCancellableAsyncThunk, type AppThunk } from '../createAppAsyncThunk'
import { chooseFeaturedGame, chooseQuickGamingRewards } from '../featuredGame/featuredGameOperations'
import { isActionPendingOrRecent } from '../pendingRequests/pendingRequestsRules'
import { formatOfferResponseForAnalytics } from './offersRules'

/** Some boosts have passed their end. */
export const boostsEnded = createAction('offers/boostsEnded')

type OfferPlatform = 'iOS' | 'Android'

const thisPlatform = (): OfferPlatform => (os === 'android' ? 'Android' : 'iOS')

/** The parameters of GET /offers. */
export const offersPlatform = () => ({ platform: thisPlatform() })

export const OFFERS_WINDOW_SECONDS = 60

export async function requestOffers() {
  const { data } = await apiClient.get('/offers', { params: offersPlatform(), schema: OffersResponse })
  return data
}

export const getOffers = createCancellableAsyncThunk(
  'getOffers',
  async (_, { dispatch, getState, rejectWithValue }) => {
    try {
      const offers = await requestOffers()
      if (offers.games.length > 0) {
        const games = offers.games.filter((game) => !game.locked)
        const quickGames = getState().experiment.experimentsV2.GOAL_ORIENTED_OFFERS?.name === 'QUICK_GAMING_ZEBIK'
        void dispatch(chooseFeaturedGame({ games }))
        void dispatch(chooseQuickGamingRewards({ games, quickGames }))
      }
      return offers
    } catch {
      return rejectWithValue('unknown')
    }
  },
  { secondsElapsedBetweenRequests: OFFERS_WINDOW_SECONDS },
)

/** Fetches the offers and tracks `event` with a summary of them, unless the request fails or is skipped. */
export const getOffersAndTrack =
  (event: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const outcome = await dispatch(getOffers())
    if (!getOffers.fulfilled.match(outcome)) return
    analytics.trackWithProperties(event, { offers: formatOfferResponseForAnalytics(outcome.payload) })
  }

export const getOfferById = createAppAsyncThunk<NativeOffer, { id: number; platform?: OfferPlatform }>(
  'getOfferById',
  async ({ id, platform = thisPlatform() }, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.get(`/offers/${encodeURIComponent(id)}`, {
        params: { platform },
        schema: NativeOffer,
      })
      return data
    } catch {
      return rejectWithValue('unknown')
    }
  },
)

/** The same choice is not sent again within five seconds. A changed one is, or it would be lost. */
export const updateUserGamingPreferences = createAppAsyncThunk<GamingPreferences, GameCategory[]>(
  'updateUserGamingPreferences',
  async (gameCategories, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.put(
        '/offers/gaming-preferences',
        { gameCategories },
        { schema: GamingPreferences },
      )
      return { gameCategories: data.gameCategories }
    } catch {
      return rejectWithValue('Failed to update gaming preferences')
    }
  },
  {
    condition(gameCategories, { offers, pendingRequests: { pendingRequests } }): boolean {
      const isSaved = gameCategories.join() === offers.userPreferences.gameCategories.join()
      return !isActionPendingOrRecent('updateUserGamingPreferences', pendingRequests, isSaved ? 5 : 0)
    },
  },
)

/** The address of the offer list on the web. It has a query already: add to it with "&". */
export async function getWebNativeOfferUrl() {
  const { data } = await apiClient.get('/offers/web-native-offer-url', { schema: WebOffersAnswer })
  return data.url
}
