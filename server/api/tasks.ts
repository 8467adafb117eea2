import type { Routes } from '../routes'

export const tasksRoutes: Routes = {}
