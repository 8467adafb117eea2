import { analytics, type Properties } from '../../analytics/analytics'
import { nav, type Routes } from '../../hooks/navigation'
import { registerCallback } from '../../utils/callbackRegistry'

const FIX_CLICKED = '[Error flows] fix error clicked'

// The source that each kind reports is fixed, whichever page shows its card.

/** For a link that is repaired by repeating its set-up flow. */
export function trackSetUpRepair(family: 'Location' | 'Gmail' | 'ChatGPT') {
  const source = 'connection_errors_drawer'
  analytics.trackWithProperties(FIX_CLICKED, { source, error_type: `${family.toLowerCase()}_error` })
  analytics.trackWithProperties(`[${family}] Connection Error Fix Clicked`, { source })
}

type ManagedLink = Pick<Routes['DataLinkManagement'], 'accountType' | 'title' | 'image' | 'retailer'> & {
  /** Ends the sentence under the title. */
  earns: string
  eventProperties?: Properties
  unlink: () => void
  relink: () => void
}

/** For a link that is repaired or removed on its management page. */
export function openManagement({ earns, eventProperties, unlink, relink, ...link }: ManagedLink) {
  const source = 'connection_errors_section'
  analytics.trackWithProperties(FIX_CLICKED, { source, error_type: `${link.accountType}_error`, ...eventProperties })
  nav.navigate('DataLinkManagement', {
    ...link,
    subtitle: `Open the Zuvi app weekly to automatically earn ${earns}`,
    imageBackground: link.accountType === 'retailer',
    analyticsSource: source,
    unlinkCallback: registerCallback(unlink),
    // The page stays under the re-link, so the user can come back to it and try again.
    relinkCallback: registerCallback(relink, { repeats: true }),
  })
}
