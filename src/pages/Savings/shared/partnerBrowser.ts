import type { InAppBrowserOptions } from '../../../native/InAppBrowser'
import { openInApp } from '../../../native/openInApp'
import { isWebAddress } from '../../../utils/webAddress'

type Options = Partial<InAppBrowserOptions>

/** What differs from the app's usual browser. */
const PARTNER_BROWSER_OPTIONS: Options = { dismissButtonStyle: 'cancel' }

/** Resolves when the user has closed the page, or the system browser has it. Opens web pages only; never rejects. */
export async function openPartnerPage(address: unknown, options?: Options) {
  if (isWebAddress(address)) await openInApp(address, { ...PARTNER_BROWSER_OPTIONS, ...options })
}
