import { nativeModule } from './nativeModule'

/** The number on the app's icon. iOS only. */
export interface AppBadge {
  setBadge(count: number): Promise<void>
}

export const AppBadge = nativeModule<AppBadge>('AppBadge')
