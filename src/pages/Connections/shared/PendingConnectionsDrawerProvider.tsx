import type { PropsWithChildren } from 'react'

/** The place of the "Pending connections" sheet, around every root stack. */
export function PendingConnectionsDrawerProvider({ children }: PropsWithChildren) {
  return children
}
