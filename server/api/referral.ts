import type { Routes } from '../routes'

export const referralRoutes: Routes = {}
