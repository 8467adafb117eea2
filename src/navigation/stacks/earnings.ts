import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'
import { slideInFromRight } from '../transitions'

type EarningsMain = {
  Earnings: undefined
}

export const earningsMain: RouteTable<EarningsMain> = {
  Earnings: { screen: placeholder, options: slideInFromRight() },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends EarningsMain {}
  }
}
