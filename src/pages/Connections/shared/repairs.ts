import { analytics, type Properties } from '../../../analytics/analytics'

/** Where the control is. A fix card reports a fixed source, whichever page shows it. */
export const FixSource = {
  CLASSIC_ROW: 'card_link_settings',
  SECTION_ROW: 'card_link_settings_new',
  MANAGEMENT_CARD: 'connection_errors_section',
  SET_UP_CARD: 'connection_errors_drawer',
  RECEIPT_CARD: 'receipt_section',
  INBOX_CARD: 'email_task_item',
  HEALTH_CARD: 'health_task_item',
  HEALTH_PAGE: 'health_account_details',
  CHATGPT_LIST: 'chatgpt_account_list',
} as const

export const FIX_CLICKED = '[Error flows] fix error clicked'

/** Sent by every control that starts a repair, before it navigates. */
export function trackFix(source: (typeof FixSource)[keyof typeof FixSource], kind: string, properties?: Properties) {
  analytics.trackWithProperties(FIX_CLICKED, {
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
