import type { Routes } from '../routes'

export const financeRoutes: Routes = {}
