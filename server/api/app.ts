import type { Routes } from '../routes'

export const appRoutes: Routes = {}
