import type { PropsWithChildren } from 'react'

/** The place of the Rover receipt collection, around every root stack. */
export function RoverProvider({ children }: PropsWithChildren) {
  return children
}
