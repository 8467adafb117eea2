import type { PropsWithChildren } from 'react'

/** The place of the survey partner, around every root stack. */
export function TapResearchProvider({ children }: PropsWithChildren) {
  return children
}
