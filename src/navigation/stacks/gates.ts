import { LoadingAccount } from '../../pages/Gates/LoadingAccount'
import { makeStack } from '../makeStack'
import { page, readyPage } from '../page'

export const MaintenanceStack = makeStack({
  AppMaintenance: { screen: page(() => import('../../pages/Gates/AppMaintenance'), 'AppMaintenance') },
})

// Not loaded on demand: it is needed when there is no connection.
export const LoadingAccountStack = makeStack({ LoadingAccount: { screen: readyPage(LoadingAccount) } })

export const UpdateStack = makeStack({
  UpdateApp: { screen: page(() => import('../../pages/Gates/UpdateApp'), 'UpdateApp') },
})
