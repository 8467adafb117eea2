import { guarded } from '../../../analytics/crashLog'
import type { Unsubscribe } from '../../../native/nativeModule'

/** Combines several partner subscriptions. If one throws, the others and the page keep working. */
export function subscribeAll(...subscriptions: (() => Unsubscribe)[]): Unsubscribe {
  const ends: Unsubscribe[] = []
  for (const subscribe of subscriptions) void guarded('subscribe', () => ends.push(subscribe()))
  return () => ends.forEach((end) => guarded('unsubscribe', end))
}
