import { analytics } from '../../analytics/analytics'
import { logToCrashLog } from '../../analytics/crashLog'
import type { Unsubscribe } from '../../native/nativeModule'
import { SecureLoginBridge } from '../../native/SecureLoginBridge'
import { os } from '../../utils/platform'
import { redactSecrets } from '../../utils/redactSecrets'

/** A query or a fragment can hold a sign-in code. */
const withoutSecrets = (url?: string) => url?.split(/[?#]/)[0]

const track = (name: string, properties: Record<string, unknown>) =>
  analytics.trackWithProperties(`[ChatGPT] ${name}`, properties)

// Each listener picks its fields by name, so that nothing else of a payload reaches analytics.
const subscribe = () => [
  SecureLoginBridge.onLoginProgress(({ status, message, progress }) =>
    track('Authentication Progress', { status, message, progress }),
  ),
  SecureLoginBridge.onHeadersReceived(({ isAuthRelated, isAuthEndpoint, url, headerCount }) => {
    if (isAuthRelated || isAuthEndpoint) track('Auth Headers Captured', { url: withoutSecrets(url), headerCount })
  }),
  SecureLoginBridge.onTokenExtracted(({ tokenType, source, tokenLength }) =>
    track('Token Extracted', { type: tokenType, source, tokenLength }),
  ),
  SecureLoginBridge.onLoginCancel(() => analytics.track('[ChatGPT] Authentication Cancelled')),
  SecureLoginBridge.onBrowserInfoCaptured(({ userAgent, dataPoints }) =>
    track('Browser Info Captured', { userAgent, dataPoints }),
  ),
  // Nobody knows what the browser writes into its log.
  SecureLoginBridge.onDebugLog(({ level, message, source, timestamp, metadata }) =>
    track('SecureLogin Log', {
      level,
      message: redactSecrets(message),
      source,
      timestamp,
      metadata: redactSecrets(metadata),
    }),
  ),
]

const subscribeOnAndroid = () => [
  SecureLoginBridge.onLoginStarted(({ serviceIdentifier, loginURL }) =>
    track('Authentication Started', { service: serviceIdentifier, loginURL: withoutSecrets(loginURL) }),
  ),
  SecureLoginBridge.onLoginCompleted(({ hasCookies, hasToken, headerCount, requestCount, hasBrowserInfo }) =>
    track('Authentication Data Captured', { hasCookies, hasToken, headerCount, requestCount, hasBrowserInfo }),
  ),
]

/** Forwards the sign-in browser's events to analytics. In a build without that browser it does nothing. */
export function trackSignInEvents(): Unsubscribe {
  const subscriptions: Unsubscribe[] = []
  try {
    subscriptions.push(...subscribe())
    if (os === 'android') subscriptions.push(...subscribeOnAndroid())
  } catch (failure) {
    logToCrashLog(failure, 'trackSignInEvents')
  }
  return () => subscriptions.forEach((unsubscribe) => unsubscribe())
}
