import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

type BankFeeRoutes = {
  BankFeeList: { plaidItemId: string }
  BankFeeHowItWorks: { plaidItemId: string }
}

const routes: RouteTable<BankFeeRoutes> = {
  BankFeeList: { screen: placeholder, needsParams: true },
  BankFeeHowItWorks: { screen: placeholder, needsParams: true },
}

type BankFeesMain = {
  BankFees: NavigatorScreenParams<BankFeeRoutes> | undefined
  BankFeeHome: undefined
}

export const bankFeesMain: RouteTable<BankFeesMain> = {
  BankFees: { screen: makeStack(routes), options: GESTURES_OFF },
  BankFeeHome: { screen: placeholder },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends BankFeeRoutes, BankFeesMain {}
  }
}
