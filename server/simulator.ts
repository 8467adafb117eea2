import type { Routes } from './routes'

export const simulatorRoutes: Routes = {}
