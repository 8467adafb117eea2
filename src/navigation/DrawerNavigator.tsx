import { createDrawerNavigator } from '@react-navigation/drawer'
import type { NavigatorScreenParams } from '@react-navigation/native'
import { useWindowDimensions } from 'react-native'
import type { Routes } from '../hooks/navigation'
import { ReceiptButtonNav } from './ReceiptButtonNav'
import { drawerRules } from './routerRules'
import { withRoutes, type AnyRoutes } from './routeTable'
import { Sidebar } from './sidebar/Sidebar'
import { dataControlDrawer } from './stacks/dataControl'
import { developerDrawer } from './stacks/developer'
import { profileDrawer } from './stacks/profile'

type Tabs = Pick<Routes, 'Gaming' | 'Accounts' | 'Referrals'> & { Home: undefined }

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Main: NavigatorScreenParams<Tabs> | undefined
    }
  }
}

const routes: AnyRoutes = {
  Main: { screen: ReceiptButtonNav },
  ...profileDrawer,
  ...dataControlDrawer,
  ...developerDrawer,
}

const Drawer = createDrawerNavigator()

function Navigator() {
  const { width } = useWindowDimensions()
  return (
    <Drawer.Navigator
      UNSTABLE_router={drawerRules}
      drawerContent={(drawer) => <Sidebar {...drawer} />}
      screenOptions={{ headerShown: false, drawerType: 'front', drawerStyle: { width } }}
    >
      {Object.entries(routes).map(([name, { screen }]) => (
        <Drawer.Screen key={name} name={name} component={screen} />
      ))}
    </Drawer.Navigator>
  )
}

export const DrawerNavigator = withRoutes(Navigator, routes)
