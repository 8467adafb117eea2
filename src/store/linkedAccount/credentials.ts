import { SecureStorage } from '../../native/SecureStorage'
import { isRecord, parseJson } from '../../utils/records'
import { ZUVI_TO_ROVER_NAME } from '../../utils/retailers/retailerIds'
import type { LinkedAccountState } from './linkedAccountSection'

export type Credentials = { email: string; password: string }

const keyOf = (retailer: string, userId: number) => `${retailer}_${userId}`

export const backfillKeyOf = (retailer: string, userId: number | string) => `rover_${retailer}_backfill_${userId}`

type Collected = { merchantId?: number; account?: string }
export const lastCollectionKeyOf = ({ merchantId, account }: Collected, userId?: number | string | null) =>
  `rover_collect_${merchantId}_${account ?? 'noacct'}_${userId ?? 'nouser'}`

/** Stores a retailer's credentials for the automatic re-login. They survive unlinking and log-out. */
export const storeCredentials = (retailer: string, userId: number, credentials: Credentials) =>
  SecureStorage.set(keyOf(retailer, userId), JSON.stringify(credentials), 'whileUnlocked')

export const storedCredentialsOf = (retailer: string, userId: number) => SecureStorage.get(keyOf(retailer, userId))

// Do not rethrow the parser's error: its message quotes the input, including the password.
export function readCredentials(text: string): Credentials {
  const stored = parseJson(text)
  if (!isRecord(stored)) throw new Error('The stored credentials cannot be read')
  return { email: String(stored.email ?? ''), password: String(stored.password ?? '') }
}

/**
 * Removes what secure storage holds for one user's shops. It cannot list its keys, so this tries every known retailer,
 * in Rover's spelling too. Never rejects.
 */
export function removeAllCredentials(userId: number, { linkedRetailers, roverLinkedRetailers }: LinkedAccountState) {
  const retailers = Object.keys({ ...linkedRetailers, ...roverLinkedRetailers })
  const names = new Set([...retailers, ...retailers.map(ZUVI_TO_ROVER_NAME)])
  const collected = Object.values(roverLinkedRetailers).flatMap((shop) =>
    shop?.merchantId ? [shop, { merchantId: shop.merchantId }] : [],
  )
  const keys = [
    ...[...names].map((name) => keyOf(name, userId)),
    ...retailers.map((retailer) => backfillKeyOf(retailer, userId)),
    ...collected.map((shop) => lastCollectionKeyOf(shop, userId)),
  ]
  return Promise.allSettled(keys.map((key) => SecureStorage.remove(key)))
}
