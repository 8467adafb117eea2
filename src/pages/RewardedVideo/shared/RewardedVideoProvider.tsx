import type { PropsWithChildren } from 'react'

/** The provider for rewarded videos, around every root stack. */
export function RewardedVideoProvider({ children }: PropsWithChildren) {
  return children
}
