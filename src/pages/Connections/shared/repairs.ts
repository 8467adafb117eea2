import { analytics, type Properties } from '../../analytics/analytics'

/** Where the control is. A fix card reports a fixed source, whichever page shows it. */
export const FixSource = {
  CLASSIC_ROW: 'card_link_settings',
  SECTION_ROW: 'card_link_settings_new',
  MANAGEMENT_CARD: 'connection_errors_section',
  SET_UP_CARD: 'connection_errors_drawer',
} as const

/** Sent by every control that starts a repair, before it navigates. */
export function trackFix(source: (typeof FixSource)[keyof typeof FixSource], kind: string, properties?: Properties) {
  analytics.trackWithProperties('[Error flows] fix error clicked', {
    source,
    error_type: `${kind}_error`,
    ...properties,
  })
}

/** For a link that is repaired by repeating its set-up flow. */
export function trackSetUpRepair(family: 'Location' | 'Gmail' | 'ChatGPT') {
  const source = FixSource.SET_UP_CARD
  trackFix(source, family.toLowerCase())
  analytics.trackWithProperties(`[${family}] Connection Error Fix Clicked`, { source })
}
