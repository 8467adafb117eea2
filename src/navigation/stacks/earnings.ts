/*
 * Registers the earnings page as a main route without params; its slide-in options are created
 * once, when the table is built.
 */
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { slideInFromRight } from '../transitions'

type EarningsMain = {
  Earnings: undefined
}

export const earningsMain: RouteTable<EarningsMain> = {
  Earnings: { screen: page(() => import('../../pages/Earnings/Earnings'), 'Earnings'), options: slideInFromRight() },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends EarningsMain {}
  }
}
