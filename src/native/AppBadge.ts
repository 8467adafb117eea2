import { door } from './door'

/** The number on the app's icon. iOS only. */
export interface AppBadge {
  setBadge(count: number): Promise<void>
}

export const AppBadge = door<AppBadge>('AppBadge')
