import type { PropsWithChildren, RefObject } from 'react'
import { View } from 'react-native'

export type AboveClaimsProps = PropsWithChildren<{
  /** Whether the user has seen the claims. */
  hasAppeared: RefObject<boolean>
}>

/**
 * The sections above the claims. One that comes in late moves nothing that shows: the phone's list holds its place by
 * itself, and needs these sections to be its first view.
 */
export function AboveClaims({ children }: AboveClaimsProps) {
  return <View collapsable={false}>{children}</View>
}
