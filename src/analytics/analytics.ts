import type { Assignment } from '../api/records/experiments'
import type { CurrentUser } from '../api/records/user'
import { AppState } from '../native/AppState'
import { Mixpanel } from '../native/Mixpanel'

export type Properties = Record<string, unknown>

/** What analytics reads of the store, which stands above it, at the moment of each call. */
export type Subject = {
  user: CurrentUser
  variants: Record<string, string>
  experimentsV2: Record<string, Assignment>
}

let subject: () => Subject

export function connectAnalytics(readSubject: () => Subject) {
  subject = readSubject
}

function send(name: string, properties?: Properties) {
  if (subject().user.id != null) Mixpanel.track(name, { ...properties, appState: AppState.current })
}

export const analytics = {
  track: (name: string) => send(name),
  trackWithProperties: (name: string, properties: Properties) => send(name, properties),
  identify(user: CurrentUser, traits: Properties = {}) {
    Mixpanel.identify(String(user.id))
    Mixpanel.setProfile(traits)
  },
  identifyWithoutUserId: (traits: Properties = {}) => analytics.identify(subject().user, traits),
  reset: () => Mixpanel.reset(),
}
