import type { RoverCollectOptions, RoverConfiguration, RoverConnection, RoverReceipt } from '../../../native/Rover'
import { isSameAddress } from '../../../utils/email'
import type { LinkedRetailer } from '../linkedRetailer'

export const configurationFor = (environment: RoverConfiguration['environment']): RoverConfiguration => ({
  environment,
  maxConcurrentCollections: 4,
})

type Collection = Pick<
  RoverCollectOptions,
  'account' | 'merchantId' | 'fromDate' | 'allowUserInteractionRequired' | 'userId'
>

export const collectOptions = (collection: Collection): RoverCollectOptions => ({
  ...collection,
  fromDate: collection.fromDate.replace(/\.\d+Z$/, 'Z'),
  collectItemInfo: true,
  isEphemeral: false,
  collectSourceData: true,
  featureFlags: ['AllowPharmacyCollection'],
})

export type Connection = Pick<RoverConnection, 'merchantId' | 'account'>

/** Whether this link was made with that account. */
export const isAccountOf = (link: LinkedRetailer | undefined, { merchantId, account }: Connection) =>
  link?.merchantId === merchantId &&
  (link.status ?? 'UNLINKED') !== 'UNLINKED' &&
  isSameAddress(link.account ?? account, account)

export const wasCancelled = (error?: string) => error === 'user cancelled UIR'

export const needsUser = (error?: string) => error?.toLowerCase() === 'user interaction required'

/** How far back a batch reaches; now, when none of its dates can be read. */
export function oldestDateOf(receipts: RoverReceipt[]): string {
  const times = receipts.map(({ continuationDate, date }) => Date.parse(continuationDate ?? date ?? ''))
  return new Date(Math.min(Date.now(), ...times.filter(Number.isFinite))).toISOString()
}
