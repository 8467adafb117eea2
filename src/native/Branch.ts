import { nativeModule, type Unsubscribe } from './nativeModule'

/** Untrusted input from whoever created the link: validate each field you use. */
type LinkParams = {
  referringUserId?: string | number
  referringUserName?: string
  '~referring_link'?: string
  screen?: string
  /** The address itself, when it is not one of Branch's own. */
  '+non_branch_link'?: string
} & Record<string, unknown>

export type LinkEvent = { error?: string; params?: LinkParams }

export interface Branch {
  setIdentity(userId: string | undefined): void
  logout(): void
  /** Every subscriber gets every link. */
  subscribe(listener: (event: LinkEvent) => void): Unsubscribe
  /** The address comes back to the subscribers as a link event. */
  openLink(address: string): void
  logCustomEvent(name: string): Promise<void>
}

export const Branch = nativeModule<Branch>('Branch')

/** Without the SDK, a link carries its parameters in its query: "zuvi://open?screen=earnings". */
export function linkEventOf(address: string): LinkEvent {
  const query = Object.fromEntries(new URLSearchParams(address.split('#')[0].split('?')[1]))
  const isBranchLink = 'screen' in query || 'referringUserId' in query
  return { params: isBranchLink ? { ...query, '~referring_link': address } : { '+non_branch_link': address } }
}
