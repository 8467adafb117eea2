import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

type BankFeeRoutes = {
  BankFeeList: { plaidItemId: string | number }
  BankFeeHowItWorks: { plaidItemId: string | number }
}

const routes: RouteTable<BankFeeRoutes> = {
  BankFeeList: { screen: page(() => import('../../pages/BankFees/BankFeeList'), 'BankFeeList'), needsParams: true },
  BankFeeHowItWorks: {
    screen: page(() => import('../../pages/BankFees/BankFeeHowItWorks'), 'BankFeeHowItWorks'),
    needsParams: true,
  },
}

const BankFeeNavigator = makeStack(routes)

type BankFeesMain = {
  BankFees: NavigatorScreenParams<BankFeeRoutes> | undefined
  BankFeeHome: undefined
}

export const bankFeesMain: RouteTable<BankFeesMain> = {
  BankFees: { screen: BankFeeNavigator, options: GESTURES_OFF },
  BankFeeHome: { screen: page(() => import('../../pages/BankFees/BankFeeHome'), 'BankFeeHome') },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends BankFeeRoutes, BankFeesMain {}
  }
}
