import { AppsFlyer } from '../native/AppsFlyer'
import { FirebaseAnalytics } from '../native/FirebaseAnalytics'
import { SECOND } from '../utils/time'
import { waitAtMost } from '../utils/timeouts'
import { guarded } from './crashLog'

// Sign-in and onboarding wait for these events, and a partner may never answer.
const TIMEOUT = 3 * SECOND

/** Goes out whether or not somebody is signed in. Never rejects. */
export const logFirebaseEvent = (name: string, parameters?: Record<string, unknown>) =>
  guarded('logFirebaseEvent', () => waitAtMost(TIMEOUT, FirebaseAnalytics.logEvent(name, parameters)))

/** Goes out whether or not somebody is signed in. Never rejects. */
export const logAppsFlyerEvent = (name: string) =>
  guarded('logAppsFlyerEvent', () => waitAtMost(TIMEOUT, AppsFlyer.logEvent(name, {})))
