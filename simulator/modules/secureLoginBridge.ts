import { SecureLoginBridge } from '../../src/native/SecureLoginBridge'
import { failureWithCode } from '../receipts'
import { standIn } from '../standIn'

const outcomes = {
  signedIn: 'Sign in',
  cancelled: 'Close',
  network: 'The connection fails',
  withoutUser: 'Sign in, but nobody is found',
}

export const secureLoginBridge = standIn(
  SecureLoginBridge,
  (phone) => {
    const on =
      (event: string) =>
      <Data>(listener: (data: Data) => void) =>
        phone.listen(`SecureLoginBridge.${event}`, listener)

    return {
      async startLogin(userAgent) {
        const field = { label: 'E-mail address', value: 'chat@example.com' }
        const { outcome, data } = await phone.ask('SecureLoginBridge.startLogin', {
          title: 'Sign in to ChatGPT',
          field,
          outcomes,
        })
        if (outcome === 'network') throw failureWithCode('NETWORK_ERROR', 'The network is down')
        if (outcome === 'cancelled') {
          phone.emit('SecureLoginBridge.onLoginCancel')
          throw failureWithCode('USER_CANCELLED', 'The sign-in was cancelled')
        }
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
    events: {
      onLoginProgress: { status: 'loading', message: 'Opening the sign-in page', progress: 0.5 },
      onHeadersReceived: {
        isAuthRelated: true,
        isAuthEndpoint: true,
        url: 'https://chat.example/auth',
        headerCount: 8,
      },
      onTokenExtracted: { tokenType: 'access', source: 'header', tokenLength: 20 },
      onNetworkRequestHeaders: {},
      onLoginCancel: {},
      onBrowserInfoCaptured: { userAgent: 'Simulated browser', dataPoints: 12 },
      onDebugLog: { level: 'info', message: 'Page loaded', source: 'browser', timestamp: '2025-01-01T12:00:00Z' },
      onLoginStarted: { serviceIdentifier: 'chatgpt', loginURL: 'https://chat.example/login' },
      onLoginCompleted: { hasCookies: true, hasToken: true, headerCount: 8, requestCount: 3, hasBrowserInfo: true },
    },
  },
)
