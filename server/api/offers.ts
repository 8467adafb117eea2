import type { Routes } from '../routes'

export const offersRoutes: Routes = {}
