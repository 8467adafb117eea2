import { expect, test } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { trackSignInEvents } from './signInEvents'

test("the sign-in browser's log reaches analytics without its secrets", async () => {
  const { phone } = await startTestApp({ user: 'ann' })
  trackSignInEvents()
  phone.emit('SecureLoginBridge.onDebugLog', {
    level: 'info',
    message: 'Opened https://chat.example/callback?code=abc&page=2',
    metadata: { accessToken: 'abc', cookies: ['abc'], status: 200 },
  })
  expect(phone.events('[ChatGPT] SecureLogin Log')).toMatchObject([
    {
      message: 'Opened https://chat.example/callback?code=(secret)&page=2',
      metadata: { accessToken: '(secret)', cookies: '(secret)', status: 200 },
    },
  ])
})
