import type { Routes } from '../routes'

export const locationRoutes: Routes = {}
