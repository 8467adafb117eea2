import type { Routes } from '../routes'

export const consentsRoutes: Routes = {}
