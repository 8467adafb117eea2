import { nativeModule } from './nativeModule'

export interface AppSettings {
  /** Settles when the app's page in the system settings is open. Ask again for what changed once the app is back. */
  openAppSettings(): Promise<void>
}

export const AppSettings = nativeModule<AppSettings>('AppSettings')
