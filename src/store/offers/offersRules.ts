import type { NativeOffer, OffersResponse } from '../../api/records/offers'
import type { RootState } from '../rootReducer'

/** For `sort`: the server's best first. */
export const byRank = (a: Pick<NativeOffer, 'rank'>, b: Pick<NativeOffer, 'rank'>) => (a.rank ?? 0) - (b.rank ?? 0)

export const isPlayingGame = ({ offers }: RootState) => offers.games.some(({ inProgress }) => inProgress)

export const prepOffersForAnalytics = (offers: NativeOffer[]) =>
  offers.map((offer, index) => ({
    offerId: offer.id,
    offerName: offer.name,
    offerRate: offer.payout,
    offerPosition: index + 1,
    offerRank: offer.rank,
    offerType: offer.type,
    offerStatus: offer.inProgress ? 'in_progress' : 'new',
    isBoosted: offer.boostDetails?.isBoosted,
    boostMultiplier: offer.boostDetails?.boostMultiplier,
    recommendedGamesType: offer.recommendedGamesType,
    isRecommendedOfferExploration: offer.isRecommendedOfferExploration,
  }))

export const formatOfferResponseForAnalytics = ({ actions, games }: Pick<OffersResponse, 'actions' | 'games'>) => ({
  actions: prepOffersForAnalytics(actions),
  games: prepOffersForAnalytics(games),
})
