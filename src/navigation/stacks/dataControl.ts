/*
 * Builds one stack from the data control centers, their explainers and the account deletion
 * routes, and mounts it under two drawer names. The explainer table is exported because the data
 * dividend and health stacks take single entries from it.
 */
import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { SWIPE_BACK_OVER_SIDEBAR } from '../transitions'
import { deleteAccountRoutes } from './profile'

type LearnMoreRoutes = {
  DataControlLearnMore: undefined
  HealthDataControlCenterLearnMore: undefined
  AppUsageDataLearnMore: undefined
}

/** The explainers, which other stacks show too. */
export const learnMoreRoutes: RouteTable<LearnMoreRoutes> = {
  DataControlLearnMore: {
    screen: page(() => import('../../pages/DataDividends/DataControlLearnMore'), 'DataControlLearnMore'),
  },
  HealthDataControlCenterLearnMore: {
    screen: page(
      () => import('../../pages/DataDividends/HealthDataControlCenterLearnMore'),
      'HealthDataControlCenterLearnMore',
    ),
  },
  AppUsageDataLearnMore: {
    screen: page(() => import('../../pages/DataDividends/AppUsageDataLearnMore'), 'AppUsageDataLearnMore'),
  },
}

type CenterRoutes = {
  DataControlCenter: undefined
  HealthDataControlCenter: undefined
  AppUsageDataControlCenter: undefined
}

const centerRoutes: RouteTable<CenterRoutes> = {
  DataControlCenter: { screen: page(() => import('../../pages/DataControl/DataControlCenter'), 'DataControlCenter') },
  HealthDataControlCenter: {
    screen: page(() => import('../../pages/DataControl/HealthDataControlCenter'), 'HealthDataControlCenter'),
  },
  AppUsageDataControlCenter: {
    screen: page(() => import('../../pages/DataControl/AppUsageDataControlCenter'), 'AppUsageDataControlCenter'),
  },
}

/**
 * React Navigation opens a stack at its first screen unless told otherwise, so the order of the
 * spreads matters: `centerRoutes` comes first and `DataControlCenter` leads.
 */
const DataControlNavigator = makeStack(
  { ...centerRoutes, ...learnMoreRoutes, ...deleteAccountRoutes },
  SWIPE_BACK_OVER_SIDEBAR,
)

/**
 * The deletion table is imported without a param type, so `DeleteAccount` is spelled out here to
 * be accepted as a `screen`.
 */
type DataControlParams = NavigatorScreenParams<CenterRoutes & LearnMoreRoutes & { DeleteAccount: undefined }>

type DataControlDrawer = {
  DataControl: DataControlParams | undefined
  HealthDataControl: DataControlParams | undefined
}

/**
 * Both names use the same navigator component and differ only as drawer routes. A caller picks the
 * page inside, for example `navigate('HealthDataControl', { screen: 'HealthDataControlCenter' })`.
 */
export const dataControlDrawer: RouteTable<DataControlDrawer> = {
  DataControl: { screen: DataControlNavigator },
  HealthDataControl: { screen: DataControlNavigator },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends LearnMoreRoutes, CenterRoutes, DataControlDrawer {}
  }
}
