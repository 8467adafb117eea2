import { analytics } from '../../../analytics/analytics'
import type { InAppBrowserOptions } from '../../../native/InAppBrowser'
import { openInApp } from '../../../native/openInApp'
import { showFlash } from '../../../utils/flash'

const NOT_OPENED = "We couldn't open your cash out. Please try again from your previous cash outs."

export type DismissStyle = InAppBrowserOptions['dismissButtonStyle']

/** Resolves when the user closes the browser. Anyone with the link can redeem the money, so it is never tracked. */
export async function openTremendousLink(link?: string | null, dismissButtonStyle: DismissStyle = 'close') {
  analytics.track('[Cashout] Open Tremendous Link')
  const wasOpened = link && (await openInApp(link, { dismissButtonStyle }))
  if (!wasOpened) showFlash({ type: 'danger', message: NOT_OPENED })
}
