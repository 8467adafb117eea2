import { analytics } from '../../../analytics/analytics'
import type { InAppBrowserOptions } from '../../../native/InAppBrowser'
import { openInApp } from '../../../native/openInApp'
import { showFlash } from '../../../utils/flash'

const NOT_OPENED = "We couldn't open your cash out. Please try again from your previous cash outs."

export type DismissStyle = InAppBrowserOptions['dismissButtonStyle']

/** Settles when the user has closed the browser. Whoever holds the link has the money, so no event carries it. */
export async function openTremendousLink(link?: string | null, dismissButtonStyle: DismissStyle = 'close') {
  analytics.track('[Cashout] Open Tremendous Link')
  const wasOpened = link && (await openInApp(link, { dismissButtonStyle }))
  if (!wasOpened) showFlash({ type: 'danger', message: NOT_OPENED })
}
