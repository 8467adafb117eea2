import { getDefaultHeader } from '../headers/defaultHeader'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { SWIPE_BACK_OVER_SIDEBAR } from '../transitions'

type ProfileRoutes = {
  EditProfile: undefined
  PhoneUpdate: undefined
  PhoneUpdateVerify: undefined
}

const routes: RouteTable<ProfileRoutes> = {
  EditProfile: { screen: page(() => import('../../pages/Profile/EditProfile'), 'EditProfile') },
  PhoneUpdate: {
    screen: page(() => import('../../pages/Profile/PhoneUpdate'), 'PhoneUpdate'),
    opensFromOutside: ({ zuvi }) => !!zuvi.controls.phoneUpdateEnabled,
    options: getDefaultHeader,
  },
  PhoneUpdateVerify: {
    screen: page(() => import('../../pages/Profile/PhoneUpdateVerify'), 'PhoneUpdateVerify'),
    // It needs the number that the page before it has sent a code to.
    opensFromOutside: () => false,
    options: getDefaultHeader,
  },
}

const ProfileSettingsNavigator = makeStack(routes, SWIPE_BACK_OVER_SIDEBAR)

export const profileDrawer = { EditProfile: { screen: ProfileSettingsNavigator } }

type DeleteAccountRoutes = {
  DeleteAccount: undefined
}

/** Part of the data controls stack. */
export const deleteAccountRoutes: RouteTable<DeleteAccountRoutes> = {
  DeleteAccount: { screen: page(() => import('../../pages/Profile/DeleteAccount'), 'DeleteAccount') },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends ProfileRoutes, DeleteAccountRoutes {}
  }
}
