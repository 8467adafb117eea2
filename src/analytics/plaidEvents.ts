import { analytics, type Properties } from './analytics'

type Field =
  | 'timestamp'
  | 'linkSessionId'
  | 'institutionName'
  | 'institutionSearchQuery'
  | 'viewName'
  | 'exitStatus'
  | 'errorType'
  | 'errorCode'
  | 'errorMessage'

type LinkEvent = { eventName: string; metadata: Partial<Record<Field, string | null>> }

/** The suffix of the event's name, and the properties specific to this kind of event. */
function detailsOf({ eventName, metadata }: LinkEvent): { words?: unknown[]; properties?: Properties } {
  const { viewName, exitStatus, errorType, errorCode, errorMessage } = metadata
  switch (eventName) {
    case 'TRANSITION_VIEW':
      return { words: [viewName], properties: { viewName } }
    case 'EXIT':
      return { words: [exitStatus, errorCode], properties: { errorType, errorCode, errorMessage } }
    case 'ERROR':
      return { words: [errorCode], properties: { errorType, errorCode, errorMessage } }
    case 'SEARCH_INSTITUTION':
      return { properties: { searchQuery: metadata.institutionSearchQuery } }
    default:
      return {}
  }
}

export function sendPlaidAnalytics(event: LinkEvent) {
  const { timestamp, linkSessionId, institutionName } = event.metadata
  const { words = [], properties } = detailsOf(event)
  const name = ['[Plaid]', event.eventName, ...words].filter(Boolean).join(' ')
  analytics.trackWithProperties(name, { timestamp, linkSessionId, institutionName, ...properties })
}
