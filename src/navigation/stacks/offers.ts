import type { BitlabsGameOffer, NativeOffer } from '../../api/records/offers'
import { page } from '../page'
import type { RouteTable } from '../routeTable'

type List = 'games' | 'actions'

/** Where an offer was pressed. Positions count from 1. */
type Click = { source: string; offerPosition?: number }

export type OffersMain = {
  NativeOffersListPage: { type: List; source?: 'tab' | 'deeplink'; myGames?: boolean }
  NativeOffersGamesListPageDirect: undefined
  NativeOffersActionsListPageDirect: undefined
  NativeOfferDetailsPage: Click & { offerId: number; type: List; searchTerm?: string; filteredCategories?: string[] }
  GamingWeeklyDetails: undefined
  AttNudgeZuvi: Click & { offer: NativeOffer }
  AttNudgeGame: Click & { offer: NativeOffer }
  OfferWallHome: undefined
  OfferWallSecondaryPage: { type: List }
  AdjoeWebview: { url: string }
  BitlabsWall: { type?: string } | undefined
  BitlabsGameDetailsPage: Partial<Click> & { offer: BitlabsGameOffer }
}

export const offersMain: RouteTable<OffersMain> = {
  NativeOffersListPage: {
    screen: page(() => import('../../pages/Offers/list/NativeOffersListPage'), 'NativeOffersListPage'),
    needsParams: true,
  },
  NativeOffersGamesListPageDirect: {
    screen: page(() => import('../../pages/Offers/list/DirectListPages'), 'NativeOffersGamesListPageDirect'),
  },
  NativeOffersActionsListPageDirect: {
    screen: page(() => import('../../pages/Offers/list/DirectListPages'), 'NativeOffersActionsListPageDirect'),
  },
  NativeOfferDetailsPage: {
    screen: page(() => import('../../pages/Offers/details/NativeOfferDetailsPage'), 'NativeOfferDetailsPage'),
    needsParams: true,
  },
  GamingWeeklyDetails: {
    screen: page(() => import('../../pages/Offers/streak/GamingWeeklyDetails'), 'GamingWeeklyDetails'),
  },
  AttNudgeZuvi: {
    screen: page(() => import('../../pages/Offers/nudges/AttNudgeZuvi'), 'AttNudgeZuvi'),
    needsParams: true,
  },
  AttNudgeGame: {
    screen: page(() => import('../../pages/Offers/nudges/AttNudgeGame'), 'AttNudgeGame'),
    needsParams: true,
  },
  OfferWallHome: { screen: page(() => import('../../pages/Offers/walls/OfferWallHome'), 'OfferWallHome') },
  OfferWallSecondaryPage: {
    screen: page(() => import('../../pages/Offers/walls/OfferWallSecondaryPage'), 'OfferWallSecondaryPage'),
    needsParams: true,
  },
  AdjoeWebview: { screen: page(() => import('../../pages/Surveys/AdjoeWebview'), 'AdjoeWebview'), needsParams: true },
  BitlabsWall: { screen: page(() => import('../../pages/Surveys/BitlabsWall'), 'BitlabsWall') },
  BitlabsGameDetailsPage: {
    screen: page(() => import('../../pages/Offers/bitlabs/BitlabsGameDetailsPage'), 'BitlabsGameDetailsPage'),
    needsParams: true,
  },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends OffersMain {}
  }
}
