import { getDefaultHeader } from '../headers/defaultHeader'
import { makeStack } from '../makeStack'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'

type ProfileRoutes = {
  EditProfile: undefined
  PhoneUpdate: undefined
  PhoneUpdateVerify: undefined
}

const routes: RouteTable<ProfileRoutes> = {
  EditProfile: { screen: placeholder },
  PhoneUpdate: { screen: placeholder, options: getDefaultHeader },
  PhoneUpdateVerify: { screen: placeholder, options: getDefaultHeader },
}

export const profileDrawer = { EditProfile: { screen: makeStack(routes) } }

type DeleteAccountRoutes = {
  DeleteAccount: undefined
}

/** Stands in the stack of the data controls. */
export const deleteAccountRoutes: RouteTable<DeleteAccountRoutes> = {
  DeleteAccount: { screen: placeholder },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends ProfileRoutes, DeleteAccountRoutes {}
  }
}
