import { createContext } from 'react'
import type { LinkedRetailer } from '../../store/linkedAccount/linkedRetailer'
import type { RetailerLinkSource } from '../../utils/retailers/retailerLinks'

export type RoverContextValue = {
  /** The retailers that Rover serves instead of Microblink. */
  roverRetailers: readonly string[]
  /** Opens the waiting page and the retailer's sign-in. */
  login(merchant: LinkedRetailer, source?: RetailerLinkSource): void
  /** Collects the receipts of the last `lookback` days, without a page. */
  sync(merchant: LinkedRetailer, lookback: number): void
  /** Opens the waiting page and collects the receipts since `startDate`, an ISO time. */
  manualSync(merchant: LinkedRetailer, startDate: string): void
  /** Unlinks one account, and tells whether that worked. Never rejects. */
  logout(merchant: LinkedRetailer): Promise<boolean>
  /** Unlinks every Rover account on this phone. Never rejects, but may take long. */
  logoutAll(): Promise<void>
}

export const RoverContext = createContext<RoverContextValue>({
  roverRetailers: [],
  login() {},
  sync() {},
  manualSync() {},
  logout: async () => false,
  async logoutAll() {},
})
