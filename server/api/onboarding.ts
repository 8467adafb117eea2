import type { Routes } from '../routes'

export const onboardingRoutes: Routes = {}
