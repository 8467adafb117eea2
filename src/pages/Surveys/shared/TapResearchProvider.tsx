import type { PropsWithChildren } from 'react'

/** The provider for the survey partner, around every root stack. */
export function TapResearchProvider({ children }: PropsWithChildren) {
  return children
}
