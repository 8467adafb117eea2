import type { NavigatorScreenParams } from '@react-navigation/native'
import type { NativeOffer } from '../../api/records/offers'
import { makeStack } from '../makeStack'
import { page } from '../page'
import { each, type RouteTable } from '../routeTable'
import { slideInFromRight } from '../transitions'

/** `flow` comes from the stack: "offer" in the main stack, "support" in the support stack. */
type Review = { offer: NativeOffer; flow?: 'offer' | 'support' }

type TopicRoutes = {
  SupportOptions: undefined
  SupportGamesOptions: undefined
  SupportOffersOptions: undefined
  SupportGamesOffersTitles: { type: string }
}

const topicRoutes: RouteTable<TopicRoutes> = {
  SupportOptions: { screen: page(() => import('../../pages/Support/SupportOptions'), 'SupportOptions') },
  SupportGamesOptions: { screen: page(() => import('../../pages/Support/SupportSectionPages'), 'SupportGamesOptions') },
  SupportOffersOptions: {
    screen: page(() => import('../../pages/Support/SupportSectionPages'), 'SupportOffersOptions'),
  },
  SupportGamesOffersTitles: {
    screen: page(() => import('../../pages/Support/SupportGamesOffersTitles'), 'SupportGamesOffersTitles'),
    needsParams: true,
  },
}

type NotesRoutes = {
  SupportConfirmTrackingIssuesNotes: Review
}

const notesRoutes: RouteTable<NotesRoutes> = {
  SupportConfirmTrackingIssuesNotes: {
    screen: page(
      () => import('../../pages/Support/SupportConfirmTrackingIssuesNotes'),
      'SupportConfirmTrackingIssuesNotes',
    ),
    needsParams: true,
  },
}

type ReviewRoutes = {
  SupportGamesOffersGoals: Review
  SupportReviewRequirements: Review
  SupportReviewGoalsReminder: Review & { link: string }
}

const reviewRoutes: RouteTable<ReviewRoutes> = {
  SupportGamesOffersGoals: {
    screen: page(() => import('../../pages/Support/SupportGamesOffersGoals'), 'SupportGamesOffersGoals'),
    needsParams: true,
  },
  SupportReviewRequirements: {
    screen: page(() => import('../../pages/Support/SupportReviewRequirements'), 'SupportReviewRequirements'),
    needsParams: true,
  },
  SupportReviewGoalsReminder: {
    screen: page(() => import('../../pages/Support/SupportReviewGoalsReminder'), 'SupportReviewGoalsReminder'),
    needsParams: true,
  },
}

const SupportNavigator = makeStack({
  ...topicRoutes,
  ...each({ ...notesRoutes, ...reviewRoutes }, { params: { flow: 'support' } }),
})

type SupportMain = { SupportNavigator: NavigatorScreenParams<TopicRoutes & NotesRoutes & ReviewRoutes> | undefined }

export const supportMain: RouteTable<SupportMain & NotesRoutes & ReviewRoutes> = {
  SupportNavigator: { screen: SupportNavigator },
  ...each(notesRoutes, { params: { flow: 'offer' } }),
  ...each(reviewRoutes, { params: { flow: 'offer' }, options: slideInFromRight() }),
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends TopicRoutes, NotesRoutes, ReviewRoutes, SupportMain {}
  }
}
