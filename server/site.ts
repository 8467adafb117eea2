import type { Routes } from './routes'

export const siteRoutes: Routes = {}
