import { guarded } from '../../../analytics/crashLog'
import type { Unsubscribe } from '../../../native/nativeModule'

/** Several subscriptions to partners as one. A partner that refuses takes neither the others nor the page with it. */
export function subscribeAll(...subscriptions: (() => Unsubscribe)[]): Unsubscribe {
  const ends: Unsubscribe[] = []
  for (const subscribe of subscriptions) void guarded('subscribe', () => ends.push(subscribe()))
  return () => ends.forEach((end) => guarded('unsubscribe', end))
}
