import { readAssignment, type Assignment } from '../../api/records/experiments'
import type { RoverCollectOptions, RoverConfiguration, RoverReceipt } from '../../native/Rover'
import { os } from '../../utils/platform'
import { isRecord } from '../../utils/records'

export const roverExperiment = () => (os === 'ios' ? 'ROVER_RETAILERS_IOS' : 'ROVER_RETAILERS_ANDROID')

/** The retailers that Rover serves in place of Microblink, whatever the cohort. */
export function roverRetailersOf(assignment: Assignment | undefined): string[] {
  const { value } = readAssignment(assignment)
  const retailers: unknown = isRecord(value) && value.retailers
  return Array.isArray(retailers) ? retailers.filter((key) => typeof key === 'string') : []
}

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
