import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { NavigationRouteContext, useRoute } from '@react-navigation/native'
import { createContext, useContext } from 'react'
import type { ViewStyle } from 'react-native'
import { inBrowser } from '../utils/platform'
import { ACCOUNTS_HEADER, LOGGED_IN_HEADER } from './headers/loggedInHeader'
import { makeStack } from './makeStack'
import { tabRules } from './routerRules'
import { withRoutes, type RouteTable } from './routeTable'
import { accountsTab } from './stacks/connections'
import { homeTab } from './stacks/home'
import { offersMain, type OffersMain } from './stacks/offers'
import { receiptScanRoutes } from './stacks/receiptScan'
import { referralsTab } from './stacks/referral'
import { TabBar } from './TabBar'

type Tabs = {
  Home: undefined
  Receipts: undefined
  Gaming: Partial<OffersMain['NativeOffersListPage']> | undefined
  Accounts: undefined
  Referrals: undefined
}

declare global {
  namespace ReactNavigation {
    // "Home" and "Referrals" name other routes too, and are declared with those.
    interface RootParamList extends Omit<Tabs, 'Home' | 'Referrals'> {}
  }
}

// "Gaming" names both the tab and the page inside it. Parameters arrive at the tab, so they are passed down.
const GamingTabParams = createContext<object | undefined>(undefined)
const NativeOffersListPage = offersMain.NativeOffersListPage.screen

function GamingPage() {
  const route = useRoute()
  const params = { ...route.params, ...useContext(GamingTabParams) }
  return (
    <NavigationRouteContext value={{ ...route, params }}>
      <NativeOffersListPage />
    </NavigationRouteContext>
  )
}

const GamingStack = makeStack(
  { Gaming: { screen: GamingPage, params: { type: 'games', source: 'tab' } } },
  LOGGED_IN_HEADER,
)

function GamingScreen() {
  return (
    <GamingTabParams value={useRoute().params}>
      <GamingStack />
    </GamingTabParams>
  )
}

const HomeScreen = makeStack(homeTab, LOGGED_IN_HEADER)
const CardLinkSettingsNavigator = makeStack(accountsTab, ACCOUNTS_HEADER)
const ReferralScreen = makeStack(referralsTab, LOGGED_IN_HEADER)

const tabs: RouteTable<Tabs> = {
  Home: { screen: HomeScreen },
  Receipts: { screen: receiptScanRoutes.ReceiptScanner.screen },
  Gaming: { screen: withRoutes(GamingScreen, GamingStack.routes) },
  Accounts: { screen: CardLinkSettingsNavigator },
  Referrals: { screen: ReferralScreen },
}

const Tab = createBottomTabNavigator()

/** A phone takes hidden tabs off the screen. A browser would lay out and paint them below the one that shows. */
const NOT_DRAWN = inBrowser && ({ contentVisibility: 'hidden' } as ViewStyle)

function Navigator() {
  return (
    <Tab.Navigator
      UNSTABLE_router={tabRules}
      screenOptions={({ navigation, route }) => {
        const { routes, index } = navigation.getState()
        return { headerShown: false, sceneStyle: routes[index].key !== route.key && NOT_DRAWN }
      }}
      tabBar={(bar) => <TabBar {...bar} />}
    >
      {Object.entries(tabs).map(([name, { screen }]) => (
        <Tab.Screen key={name} name={name} component={screen} />
      ))}
    </Tab.Navigator>
  )
}

/** The five tabs. "Accounts" and "Referrals" have no button: they are opened by name. */
export const ReceiptButtonNav = withRoutes(Navigator, tabs)
