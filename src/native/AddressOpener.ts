import { nativeModule } from './nativeModule'

/** Hands an address to the system: the browser, the store, or the app that claims it (`sms:`, `mailto:`, `tel:`). */
export interface AddressOpener {
  /** Settles once the address is handed over; rejects when nothing takes it. */
  open(address: string): Promise<void>
  canOpen(address: string): Promise<boolean>
}

export const AddressOpener = nativeModule<AddressOpener>('AddressOpener')
