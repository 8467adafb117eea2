import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

type ExtensionRoutes = {
  BrowserExtension: undefined
  BrowserExtensionSimpleStep2: undefined
}

const routes: RouteTable<ExtensionRoutes> = {
  BrowserExtension: { screen: page(() => import('../../pages/BrowserExtension/BrowserExtension'), 'BrowserExtension') },
  BrowserExtensionSimpleStep2: {
    screen: page(() => import('../../pages/BrowserExtension/BrowserExtensionSimple'), 'BrowserExtensionSimple'),
  },
}

const BrowserExtensionNavigator = makeStack(routes)

type BrowserExtensionMain = {
  BrowserExtension: NavigatorScreenParams<ExtensionRoutes> | undefined
}

export const browserExtensionMain: RouteTable<BrowserExtensionMain> = {
  BrowserExtension: { screen: BrowserExtensionNavigator, options: GESTURES_OFF },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends Omit<ExtensionRoutes, 'BrowserExtension'>, BrowserExtensionMain {}
  }
}
