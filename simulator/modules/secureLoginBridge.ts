import { SecureLoginBridge } from '../../src/native/SecureLoginBridge'
import { failureWithCode } from '../receipts'
import { standIn } from '../standIn'

const outcomes = {
  signedIn: 'Sign in',
  cancelled: 'Close',
  network: 'The connection fails',
  withoutUser: 'Sign in, but nobody is found',
}

const events = {
  onLoginProgress: { status: 'loading', message: 'Opening the sign-in page', progress: 0.5 },
  onHeadersReceived: {
    isAuthRelated: true,
    isAuthEndpoint: true,
    url: 'https://chat.example/auth?code=one-time-code',
    headerCount: 8,
  },
  onTokenExtracted: { tokenType: 'access', source: 'header', tokenLength: 20 },
  onNetworkRequestHeaders: {},
  onLoginCancel: {},
  onBrowserInfoCaptured: { userAgent: 'Simulated browser', dataPoints: 12 },
  onDebugLog: { level: 'info', message: 'Page loaded', source: 'browser', timestamp: '2025-01-01T12:00:00Z' },
  onLoginStarted: { serviceIdentifier: 'chatgpt', loginURL: 'https://chat.example/login#one-time-code' },
  onLoginCompleted: { hasCookies: true, hasToken: true, headerCount: 8, requestCount: 3, hasBrowserInfo: true },
}

const WHILE_SIGNING_IN = ['onLoginProgress', 'onHeadersReceived', 'onTokenExtracted', 'onBrowserInfoCaptured'] as const

export const secureLoginBridge = standIn(
  SecureLoginBridge,
  (phone) => {
    const on =
      (event: string) =>
      <Data>(listener: (data: Data) => void) =>
        phone.listen(`SecureLoginBridge.${event}`, listener)

    return {
      async startLogin(userAgent) {
        const emit = (event: keyof typeof events) => phone.emit(`SecureLoginBridge.${event}`, events[event])
        if (phone.os === 'android') emit('onLoginStarted')
        const field = { label: 'E-mail address', value: 'chat@example.com' }
        const { outcome, data } = await phone.ask('SecureLoginBridge.startLogin', {
          title: 'Sign in to ChatGPT',
          field,
          outcomes,
        })
        if (outcome === 'network') throw failureWithCode('NETWORK_ERROR', 'The network is down')
        if (outcome === 'cancelled') {
          emit('onLoginCancel')
          throw failureWithCode('USER_CANCELLED', 'The sign-in was cancelled')
        }
        WHILE_SIGNING_IN.forEach(emit)
        if (phone.os === 'android') emit('onLoginCompleted')
        const email = String(data)
        return {
          accountMetadata: {
            user: outcome === 'withoutUser' ? undefined : { email, id: `user-${email}` },
            accessToken: 'simulated-chat-token',
            conversationHeaders: { authorization: 'simulated-chat-token' },
            browserCharacteristics: { userAgent },
          },
          sessionCookies: 'session=simulated-chat-cookie',
        }
      },
      onLoginProgress: on('onLoginProgress'),
      onHeadersReceived: on('onHeadersReceived'),
      onTokenExtracted: on('onTokenExtracted'),
      onNetworkRequestHeaders: on('onNetworkRequestHeaders'),
      onLoginCancel: on('onLoginCancel'),
      onBrowserInfoCaptured: on('onBrowserInfoCaptured'),
      onDebugLog: on('onDebugLog'),
      onLoginStarted: on('onLoginStarted'),
      onLoginCompleted: on('onLoginCompleted'),
    }
  },
  {
    outcomes: { startLogin: Object.keys(outcomes) },
    events,
  },
)
