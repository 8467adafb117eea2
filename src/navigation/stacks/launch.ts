import { getDefaultHeader } from '../headers/defaultHeader'
import { makeStack } from '../makeStack'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'

type LaunchRoutes = {
  Launch: undefined
  PhoneSignin: undefined
  PhoneVerify: undefined
}

const routes: RouteTable<LaunchRoutes> = {
  Launch: { screen: placeholder },
  PhoneSignin: { screen: placeholder, options: getDefaultHeader },
  PhoneVerify: { screen: placeholder, options: getDefaultHeader },
}

export const LaunchStack = makeStack(routes)

declare global {
  namespace ReactNavigation {
    interface RootParamList extends LaunchRoutes {}
  }
}
