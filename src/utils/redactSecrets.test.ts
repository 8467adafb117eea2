import { expect, test } from 'vitest'
import { REDACTED, redactSecrets } from './redactSecrets'

test.each(
  `jwt refreshToken Authorization verificationCode link sessionToken fcmToken publicToken token accessToken device_id
  CIO-Delivery-Token password set-cookie sessionCookies conversationHeaders browserCharacteristics faceScan
  auditTrailImage lowQualityAuditTrailImage scanResultsBlob productionKeyText deviceKeyIdentifier publicKey`.split(
    /\s+/,
  ),
)('%s is blanked at any depth', (name) => {
  const blanked = redactSecrets({ list: [{ [name]: { inner: 'hush' } }], text: JSON.stringify({ [name]: 1234 }) })

  expect(blanked).toEqual({ list: [{ [name]: REDACTED }], text: JSON.stringify({ [name]: REDACTED }) })
})

test.each([
  ['https://a.example/wall?uid=7&token=hush&page=2', `https://a.example/wall?uid=7&token=${REDACTED}&page=2`],
  ['https://a.example/back#access_token=hush', `https://a.example/back#access_token=${REDACTED}`],
  ['https://a.example/rewards/payout/hush?lang=en', `https://a.example/rewards/payout/${REDACTED}?lang=en`],
  ['https://ann:hush@a.example/', `https://${REDACTED}@a.example/`],
  ['https://a.example/?next=https%3A%2F%2Fb.example%2F%3Fcode%3Dhush', `https://a.example/?next=${REDACTED}`],
  ['https://a.example/?t=eyJhbGciOiJIUzI1NiJ9.eyJpZCI6N30.c2ln', `https://a.example/?t=${REDACTED}`],
  ['<a href="/in?session=hush">Sign in</a>', `<a href="/in?session=${REDACTED}">Sign in</a>`],
  ['{"user":{"id":7},"jwt":"hu', REDACTED],
])('%s loses its secret', (text, blanked) => {
  expect(redactSecrets({ url: text })).toEqual({ url: blanked })
})

test('what a tester needs stays, and the original is left alone', () => {
  const harmless = { code: 'invalidPhoneNumber', message: '[Plaid] EXIT', zipCode: '90012', hasToken: true, jwt: null }
  const original = { ...harmless, links: [{ id: 1 }], token: 'hush' }

  expect(redactSecrets(original)).toEqual({ ...original, token: REDACTED })
  expect(original.token).toBe('hush')
})
