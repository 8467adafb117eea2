import { analytics } from '../../../analytics/analytics'
import type { InAppBrowserOptions } from '../../../native/InAppBrowser'
import { openInApp } from '../../../native/openInApp'

export type DismissStyle = InAppBrowserOptions['dismissButtonStyle']

/** Settles when the user has closed the browser. Whoever holds the link has the money, so no event carries it. */
export async function openTremendousLink(link?: string | null, dismissButtonStyle: DismissStyle = 'close') {
  analytics.track('[Cashout] Open Tremendous Link')
  if (link) await openInApp(link, { dismissButtonStyle })
}
