import type { Routes } from '../routes'

export const checklistRoutes: Routes = {}
