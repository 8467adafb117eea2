import type { Routes } from '../routes'

export const cashoutRoutes: Routes = {}
