import { expect, test } from 'vitest'
import { BLANK, blankSecrets } from './blankSecrets'

test.each(
  `jwt refreshToken Authorization verificationCode link sessionToken fcmToken publicToken token accessToken device_id
  CIO-Delivery-Token password set-cookie sessionCookies conversationHeaders browserCharacteristics faceScan
  auditTrailImage lowQualityAuditTrailImage scanResultsBlob productionKeyText deviceKeyIdentifier publicKey`.split(
    /\s+/,
  ),
)('%s is blanked at any depth', (name) => {
  const blanked = blankSecrets({ list: [{ [name]: { inner: 'hush' } }], text: JSON.stringify({ [name]: 1234 }) })

  expect(blanked).toEqual({ list: [{ [name]: BLANK }], text: JSON.stringify({ [name]: BLANK }) })
})

test.each([
  ['https://a.example/wall?uid=7&token=hush&page=2', `https://a.example/wall?uid=7&token=${BLANK}&page=2`],
  ['https://a.example/back#access_token=hush', `https://a.example/back#access_token=${BLANK}`],
  ['https://a.example/rewards/payout/hush?lang=en', `https://a.example/rewards/payout/${BLANK}?lang=en`],
  ['https://ann:hush@a.example/', `https://${BLANK}@a.example/`],
  ['https://a.example/?next=https%3A%2F%2Fb.example%2F%3Fcode%3Dhush', `https://a.example/?next=${BLANK}`],
  ['https://a.example/?t=eyJhbGciOiJIUzI1NiJ9.eyJpZCI6N30.c2ln', `https://a.example/?t=${BLANK}`],
  ['<a href="/in?session=hush">Sign in</a>', `<a href="/in?session=${BLANK}">Sign in</a>`],
  ['{"user":{"id":7},"jwt":"hu', BLANK],
])('%s loses its secret', (text, blanked) => {
  expect(blankSecrets({ url: text })).toEqual({ url: blanked })
})

test('what a tester needs stays, and the original is left alone', () => {
  const harmless = { code: 'invalidPhoneNumber', message: '[Plaid] EXIT', zipCode: '90012', hasToken: true, jwt: null }
  const original = { ...harmless, links: [{ id: 1 }], token: 'hush' }

  expect(blankSecrets(original)).toEqual({ ...original, token: BLANK })
  expect(original.token).toBe('hush')
})
