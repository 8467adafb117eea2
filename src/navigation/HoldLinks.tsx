import type { PropsWithChildren } from 'react'
import { useHoldLinks } from '../hooks/useHoldLinks'
import type { HoldReason } from '../utils/linkQueue'

/** Holds deep links for a route. Unlike a hold inside the page, it also covers the page's loading. */
export function HoldLinks({ reason, children }: PropsWithChildren<{ reason: HoldReason }>) {
  useHoldLinks(true, reason)
  return children
}
