import type { Routes } from '../routes'

export const videosRoutes: Routes = {}
