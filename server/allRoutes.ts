/*
 * Gathers the route tables of the API, the site and the simulator in one list. Each table is an
 * object whose handlers are keyed by method and path, such as `GET /app/controls` in `appRoutes`.
 */
import { appRoutes } from './api/app'
import { appUsageRoutes } from './api/appUsage'
import { bitLabsRoutes } from './api/bitLabs'
import { cashbackRoutes } from './api/cashback'
import { cashoutRoutes } from './api/cashout'
import { checklistRoutes } from './api/checklist'
import { consentsRoutes } from './api/consents'
import { financeRoutes } from './api/finance'
import { gamesRoutes } from './api/games'
import { healthRoutes } from './api/health'
import { insuranceRoutes } from './api/insurance'
import { linkingRoutes } from './api/linking'
import { locationRoutes } from './api/location'
import { offersRoutes } from './api/offers'
import { onboardingRoutes } from './api/onboarding'
import { partnerOffersRoutes } from './api/partnerOffers'
import { receiptsRoutes } from './api/receipts'
import { referralRoutes } from './api/referral'
import { scansRoutes } from './api/scans'
import { sessionRoutes } from './api/session'
import { siteBonusesRoutes } from './api/siteBonuses'
import { tasksRoutes } from './api/tasks'
import { videosRoutes } from './api/videos'
import { simulatorRoutes } from './simulator'
import { siteRoutes } from './site'

/**
 * Nothing here finds route files by itself: a new one must be imported and added. An address does
 * not always tell which file answers it, since `bitLabsRoutes` also has paths that start with
 * `/site` and `/simulator`.
 */
export const ROUTES = [
  sessionRoutes,
  appRoutes,
  onboardingRoutes,
  tasksRoutes,
  checklistRoutes,
  cashoutRoutes,
  referralRoutes,
  consentsRoutes,
  receiptsRoutes,
  scansRoutes,
  linkingRoutes,
  appUsageRoutes,
  healthRoutes,
  locationRoutes,
  offersRoutes,
  partnerOffersRoutes,
  bitLabsRoutes,
  videosRoutes,
  gamesRoutes,
  cashbackRoutes,
  financeRoutes,
  insuranceRoutes,
  siteBonusesRoutes,
  siteRoutes,
  simulatorRoutes,
]
