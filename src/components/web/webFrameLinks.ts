import { AddressOpener } from '../../native/AddressOpener'
import { isWebAddress, maySystemOpen } from '../../utils/webAddress'
import type { WebSource } from './webFrameRules'

/** What inline pages and their frames load under. */
const BLANK_PAGE = /^about:(blank|srcdoc)$/

type LoadRequest = {
  url: string
  navigationType: string
  /** False for a frame inside the page. Android asks for the page itself only, and leaves this out. */
  isTopFrame?: boolean
}

export type LinkHandlers = {
  /** Asked for web addresses only. Returning false keeps the page from loading. */
  onShouldStartLoadWithRequest?: (request: LoadRequest) => boolean
  /** Called with web addresses only. Without it, a link for a new window opens in place. */
  onOpenWindow?: (address: string) => void
  /** A link that was not allowed, or that the system could not open. */
  onLinkFailed?: (address: string, failure: unknown) => void
}

/** The first address does not pass through `shouldLoad` on every platform. */
export const safeSource = (source: WebSource): WebSource =>
  'uri' in source && !isWebAddress(source.uri) ? { html: '' } : source

/** Only web pages load. Any other link is offered to the system. */
export function shouldLoad(request: LoadRequest, handlers: LinkHandlers) {
  if (BLANK_PAGE.test(request.url)) return true
  if (isWebAddress(request.url)) return handlers.onShouldStartLoadWithRequest?.(request) ?? true
  void handToSystem(request.url, handlers)
  return false
}

export async function handToSystem(address: string, { onLinkFailed }: LinkHandlers) {
  try {
    if (!maySystemOpen(address) || !(await AddressOpener.canOpen(address))) throw new Error('Unsupported URL')
    await AddressOpener.open(address)
  } catch (failure) {
    onLinkFailed?.(address, failure)
  }
}
