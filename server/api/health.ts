import type { Routes } from '../routes'

export const healthRoutes: Routes = {}
