import { nativeModule } from './nativeModule'

/** Opens a URL with the system: the browser, the store, or the app registered for it (`sms:`, `mailto:`, `tel:`). */
export interface AddressOpener {
  /** Resolves once the URL is handed over; rejects if no app handles it. */
  open(address: string): Promise<void>
  canOpen(address: string): Promise<boolean>
}

export const AddressOpener = nativeModule<AddressOpener>('AddressOpener')
