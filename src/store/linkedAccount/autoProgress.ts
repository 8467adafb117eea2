import { analytics } from '../../analytics/analytics'
import { Microblink } from '../../native/Microblink'
import { readDate } from '../../utils/dates'
import { os } from '../../utils/platform'
import { getRetailerId } from '../../utils/retailers/retailerIds'
import { RETAILER_ORDER } from '../../utils/retailers/retailers'
import { CHUNK_SYNC_MAX_RANGE } from './chunkRules'
import { daysSinceSync, type LinkedRetailer, type LinkedRetailers } from './linkedRetailer'

const BACKFILLED_RETAILERS = ['amazon', 'walmart']

type Progress = {
  user: { createdAt: string }
  linkedRetailers: LinkedRetailers
  roverLinkedRetailers: LinkedRetailers
  roverRetailers?: readonly string[]
  sync: (merchant: LinkedRetailer, lookback: number) => void
  /** For users created after `cutoffDate`, Microblink's collection repeats until it came back empty `cap` times. */
  cap?: number
  cutoffDate?: string
}

/** Starts the one-time history collection of every linked retailer that still needs it. */
export function autoProgressOneRetailer(progress: Progress) {
  for (const retailer of RETAILER_ORDER) {
    if (progress.roverRetailers?.includes(retailer)) progressWithRover(retailer, progress)
    else if (os === 'ios') progressWithMicroblink(retailer, progress)
  }
}

function progressWithRover(retailer: string, { roverLinkedRetailers, sync }: Progress) {
  const record = roverLinkedRetailers[retailer]
  if (record?.status !== 'LINKED' || record.finishedSmoothHistorical) return
  const lookback = daysSinceSync(record.lastRefreshDate) ?? CHUNK_SYNC_MAX_RANGE
  analytics.trackWithProperties('Auto Rover Collect Start', { retailer, lookback })
  sync(record, lookback)
}

function progressWithMicroblink(retailer: string, { user, linkedRetailers, cap, cutoffDate }: Progress) {
  const record = linkedRetailers[retailer]
  if (record?.status !== 'LINKED') return
  const zeroReturns = record.numberOfTimesMicroblinkReturnsZero ?? 0
  const userCreatedAfterCutoff = !!cutoffDate && readDate(user.createdAt) > readDate(cutoffDate)
  const shouldDoBackfill = BACKFILLED_RETAILERS.includes(retailer) && userCreatedAfterCutoff && zeroReturns < (cap ?? 0)
  const counts = { retailer, numberOfTimesMicroblinkReturnsZero: zeroReturns, capOfTimesMicroblinkReturnsZero: cap }

  analytics.trackWithProperties('Retailer Smooth Sync Decision', {
    ...counts,
    status: record.status,
    shouldDoBackfill,
    userCreatedAfterCutoff,
  })
  if (cap && zeroReturns >= cap) analytics.trackWithProperties('Auto Smooth Sync Backfill Cap Reached', counts)
  if (record.finishedSmoothHistorical && !shouldDoBackfill) return
  analytics.trackWithProperties('Auto Smooth Sync Start', { retailer })
  Microblink.smoothSync(CHUNK_SYNC_MAX_RANGE, retailer, getRetailerId(retailer))
}
