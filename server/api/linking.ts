import type { Routes } from '../routes'

export const linkingRoutes: Routes = {}
