import { nativeModule } from './nativeModule'

export interface AppSettings {
  /** Resolves when the app's page in the system settings is open. Re-check permissions when the app returns. */
  openAppSettings(): Promise<void>
}

export const AppSettings = nativeModule<AppSettings>('AppSettings')
