import type { BitlabsGameOffer, NativeOffer } from '../../api/records/offers'
import { page, placeholder } from '../page'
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
  BitlabsWall: { type: string }
  BitlabsGameDetailsPage: Partial<Click> & { offer: BitlabsGameOffer }
}

export const offersMain: RouteTable<OffersMain> = {
  NativeOffersListPage: { screen: placeholder, needsParams: true },
  NativeOffersGamesListPageDirect: { screen: placeholder },
  NativeOffersActionsListPageDirect: { screen: placeholder },
  NativeOfferDetailsPage: {
    screen: page(() => import('../../pages/Offers/NativeOfferDetailsPage'), 'NativeOfferDetailsPage'),
    needsParams: true,
  },
  GamingWeeklyDetails: { screen: placeholder },
  AttNudgeZuvi: { screen: placeholder, needsParams: true },
  AttNudgeGame: { screen: placeholder, needsParams: true },
  OfferWallHome: { screen: placeholder },
  OfferWallSecondaryPage: { screen: placeholder, needsParams: true },
  AdjoeWebview: { screen: page(() => import('../../pages/Surveys/AdjoeWebview'), 'AdjoeWebview'), needsParams: true },
  BitlabsWall: { screen: page(() => import('../../pages/Surveys/BitlabsWall'), 'BitlabsWall'), needsParams: true },
  BitlabsGameDetailsPage: { screen: placeholder, needsParams: true },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends OffersMain {}
  }
}
