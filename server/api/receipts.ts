import type { Routes } from '../routes'

export const receiptsRoutes: Routes = {}
