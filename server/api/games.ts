import type { Routes } from '../routes'

export const gamesRoutes: Routes = {}
