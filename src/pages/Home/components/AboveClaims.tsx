import type { PropsWithChildren, RefObject } from 'react'

export type AboveClaimsProps = PropsWithChildren<{
  /** Whether the user has seen the claims. */
  hasAppeared: RefObject<boolean>
}>

/**
 * The sections above the claims. On a phone, one that comes in late pushes the claims down: with React Native's
 * `maintainVisibleContentPosition`, an iPhone at the top of the list would show a gap when a section goes away.
 */
export const AboveClaims = ({ children }: AboveClaimsProps) => children
