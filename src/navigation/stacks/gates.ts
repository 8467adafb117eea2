import { makeStack } from '../makeStack'
import { page } from '../page'

export const MaintenanceStack = makeStack({
  AppMaintenance: { screen: page(() => import('../../pages/Gates/AppMaintenance'), 'AppMaintenance') },
})

export const UpdateStack = makeStack({
  UpdateApp: { screen: page(() => import('../../pages/Gates/UpdateApp'), 'UpdateApp') },
})
