import type { PropsWithChildren } from 'react'

/** The place of the rewarded videos, around every root stack. */
export function RewardedVideoProvider({ children }: PropsWithChildren) {
  return children
}
