import { createContext } from 'react'
import type { LinkedRetailer } from '../../store/linkedAccount/linkedRetailer'
import type { RetailerLinkSource } from '../../utils/retailers/retailerLinks'

export type RoverContextValue = {
  /** The retailers that Rover serves in place of Microblink. */
  roverRetailers: readonly string[]
  /** Opens the waiting page and the retailer's sign-in. The result is written to the retailer's record. */
  login(merchant: LinkedRetailer, source?: RetailerLinkSource): void
  /** Unlinks every Rover account on this phone. Never fails, but may take long. */
  logoutAll(): Promise<void>
}

export const RoverContext = createContext<RoverContextValue>({ roverRetailers: [], login() {}, async logoutAll() {} })
