import { nativeModule, type Unsubscribe } from './nativeModule'

/** iOS passes through "inactive" on the way to the background and for every system prompt. */
export type AppStateName = 'active' | 'inactive' | 'background'

export interface AppState {
  readonly current: AppStateName
  onChange(listener: (state: AppStateName) => void): Unsubscribe
}

export const AppState = nativeModule<AppState>('AppState')
