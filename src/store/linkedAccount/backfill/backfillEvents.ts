import { analytics } from '../../../analytics/analytics'
import { sameUser } from '../../../utils/sameUser'

export type Track = (event: string, properties?: object) => void

export const trackBackfill: Track = (event, properties) =>
  analytics.trackWithProperties(`[Rover Backfill] ${event}`, { ...properties })

/** Tracks the backfill's events, each with these properties, until the present user leaves. */
export function backfillTracker(common?: object): Track {
  const same = sameUser()
  return (event, properties) => same() && trackBackfill(event, { ...common, ...properties })
}
