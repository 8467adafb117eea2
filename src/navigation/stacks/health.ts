/*
 * Builds two parallel stacks, one for Apple Health and one for Google Fit, mostly from the same
 * page modules. Each platform has its own route names and picks its own export from a shared
 * module. The opt-in pages and the health explainer are the same for both and are spread into each
 * stack. The main table then mounts the stacks as `AppleHealth` and `GoogleFit`.
 */
import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { learnMoreRoutes } from './dataControl'

/**
 * Accepted by the instructions, opt-in and success pages alike, so the flag can be handed through
 * the flow unchanged.
 */
type Linking = { firstTimeLink?: boolean }
/**
 * Extends `Linking`, so a success page takes the earlier pages' params as they are.
 */
type Linked = Linking & { relinkFlow?: boolean }
/** `optInFlow`: access was refused at the first link, not lost later. */
type Refused = { optInFlow?: boolean }

type OptInRoutes = {
  /**
   * Both opt-in names exist in two stacks, so the name alone does not tell the platform. From
   * outside, name the stack first: `navigate('GoogleFit', { screen:
   * 'HealthRewardsDataDividendsOptInPageOne' })`.
   */
  HealthRewardsDataDividendsOptInPageOne: Linking | undefined
  HealthRewardsDataDividendsOptInSuccess: Linking | undefined
}

const optInRoutes: RouteTable<OptInRoutes> = {
  HealthRewardsDataDividendsOptInPageOne: {
    screen: page(
      () => import('../../pages/Health/HealthRewardsDataDividendsOptInPageOne'),
      'HealthRewardsDataDividendsOptInPageOne',
    ),
  },
  HealthRewardsDataDividendsOptInSuccess: {
    screen: page(
      () => import('../../pages/Health/HealthRewardsDataDividendsOptInSuccess'),
      'HealthRewardsDataDividendsOptInSuccess',
    ),
  },
}

type AppleHealthRoutes = {
  AppleHealthStart: undefined
  AppleHealthInstructions: Linking | undefined
  AppleHealthRewardsSuccess: Linked | undefined
  AppleHealthError: Refused | undefined
  /**
   * The three steps are separate exports of one module and exist for Apple Health only; Google Fit
   * has just the error page.
   */
  AppleHealthErrorStepOne: Refused | undefined
  AppleHealthErrorStepTwo: Refused | undefined
  AppleHealthErrorStepThree: Refused | undefined
  AppleHealthAccountDetails: undefined
  AppleHealthNoDataFound: undefined
  AppleHealthDeleteAccount: undefined
}

/**
 * The export name decides the platform: both tables import `HealthStart`, but this one asks for
 * `AppleHealthStart` and the other for `GoogleFitStart`. A name from the wrong platform would
 * still be a real export, so the mix-up would show the other platform's page instead of failing.
 */
const appleHealthRoutes: RouteTable<AppleHealthRoutes> = {
  AppleHealthStart: { screen: page(() => import('../../pages/Health/HealthStart'), 'AppleHealthStart') },
  AppleHealthInstructions: {
    screen: page(() => import('../../pages/Health/HealthInstructions'), 'AppleHealthInstructions'),
  },
  AppleHealthRewardsSuccess: {
    screen: page(() => import('../../pages/Health/HealthRewardsSuccess'), 'AppleHealthRewardsSuccess'),
    holdsLinks: 'result',
  },
  AppleHealthError: { screen: page(() => import('../../pages/Health/HealthError'), 'AppleHealthError') },
  AppleHealthErrorStepOne: {
    screen: page(() => import('../../pages/Health/AppleHealthErrorSteps'), 'AppleHealthErrorStepOne'),
  },
  AppleHealthErrorStepTwo: {
    screen: page(() => import('../../pages/Health/AppleHealthErrorSteps'), 'AppleHealthErrorStepTwo'),
  },
  AppleHealthErrorStepThree: {
    screen: page(() => import('../../pages/Health/AppleHealthErrorSteps'), 'AppleHealthErrorStepThree'),
  },
  AppleHealthAccountDetails: {
    screen: page(() => import('../../pages/Health/HealthAccountDetails'), 'AppleHealthAccountDetails'),
  },
  AppleHealthNoDataFound: {
    screen: page(() => import('../../pages/Health/HealthNoDataFound'), 'AppleHealthNoDataFound'),
  },
  AppleHealthDeleteAccount: {
    screen: page(() => import('../../pages/Health/HealthDeleteAccount'), 'AppleHealthDeleteAccount'),
  },
}

/**
 * Matches the Apple Health list except for the error steps, so a page added for both platforms
 * needs a route in each list.
 */
type GoogleFitRoutes = {
  GoogleFitStart: undefined
  GoogleFitInstructions: Linking | undefined
  GoogleFitRewardsSuccess: Linked | undefined
  GoogleFitError: Refused | undefined
  GoogleFitAccountDetails: undefined
  GoogleFitNoDataFound: undefined
  GoogleFitDeleteAccount: undefined
}

const googleFitRoutes: RouteTable<GoogleFitRoutes> = {
  GoogleFitStart: { screen: page(() => import('../../pages/Health/HealthStart'), 'GoogleFitStart') },
  GoogleFitInstructions: {
    screen: page(() => import('../../pages/Health/HealthInstructions'), 'GoogleFitInstructions'),
  },
  GoogleFitRewardsSuccess: {
    screen: page(() => import('../../pages/Health/HealthRewardsSuccess'), 'GoogleFitRewardsSuccess'),
    holdsLinks: 'result',
  },
  GoogleFitError: { screen: page(() => import('../../pages/Health/HealthError'), 'GoogleFitError') },
  GoogleFitAccountDetails: {
    screen: page(() => import('../../pages/Health/HealthAccountDetails'), 'GoogleFitAccountDetails'),
  },
  GoogleFitNoDataFound: { screen: page(() => import('../../pages/Health/HealthNoDataFound'), 'GoogleFitNoDataFound') },
  GoogleFitDeleteAccount: {
    screen: page(() => import('../../pages/Health/HealthDeleteAccount'), 'GoogleFitDeleteAccount'),
  },
}

/**
 * Takes the health explainer alone, because spreading all of `learnMoreRoutes` would put the other
 * explainers into both stacks too.
 */
const inBoth = { ...optInRoutes, HealthDataControlCenterLearnMore: learnMoreRoutes.HealthDataControlCenterLearnMore }
/**
 * `inBoth` is spread last and would replace a platform route of the same name; no names overlap
 * now.
 */
const AppleHealthNavigator = makeStack({ ...appleHealthRoutes, ...inBoth })
const GoogleFitNavigator = makeStack({ ...googleFitRoutes, ...inBoth })

type HealthMain = {
  AppleHealth: NavigatorScreenParams<AppleHealthRoutes & OptInRoutes> | undefined
  GoogleFit: NavigatorScreenParams<GoogleFitRoutes & OptInRoutes> | undefined
}

/**
 * Each route has a navigator of its own, so the two flows keep separate page histories.
 */
export const healthMain: RouteTable<HealthMain> = {
  AppleHealth: { screen: AppleHealthNavigator },
  GoogleFit: { screen: GoogleFitNavigator },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends OptInRoutes, AppleHealthRoutes, GoogleFitRoutes, HealthMain {}
  }
}
