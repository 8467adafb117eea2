import type { RoverCollectOptions, RoverConfiguration, RoverReceipt } from '../../../native/Rover'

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

export const wasCancelled = (error?: string) => error === 'user cancelled UIR'

export const needsUser = (error?: string) => error?.toLowerCase() === 'user interaction required'

/** How far back a batch reaches; now, when none of its dates can be read. */
export function oldestDateOf(receipts: RoverReceipt[]): string {
  const times = receipts.map(({ continuationDate, date }) => Date.parse(continuationDate ?? date ?? ''))
  return new Date(Math.min(Date.now(), ...times.filter(Number.isFinite))).toISOString()
}
