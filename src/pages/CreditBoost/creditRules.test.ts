import { afterEach, expect, test, vi } from 'vitest'
import { enrolmentAddress, filledForm, isComplete, shortPhone } from './creditRules'

vi.mock('../../native/RNConfig', () => ({ RNConfig: { env: 'prod' } }))
afterEach(() => void vi.unstubAllEnvs())

const ann = { firstName: 'Ann', lastName: 'Lee', email: 'ann@example.com', phoneNumber: '+12133734253' }
const address = { street: '1 Main St', city: 'Reno', state: 'NV', zip: '89501' }

test.each([
  [{}, true],
  [{ zip: '89501-1234' }, true],
  [{ zip: '8950' }, false],
  [{ state: '' }, false],
  [{ email: '' }, false],
])('with %j the form is complete: %s', (change, complete) =>
  expect(isComplete(filledForm(ann, { ...address, ...change }))).toBe(complete),
)

test.each([
  ['(213) 373-42', '(213) 373-42'],
  ['(213) 373-4253', '2133734253'],
  ['+1 (213) 373-4253', '+12133734253'],
  ['+91 98765 43210', '+91987654321'],
])('the phone number "%s" is kept as "%s"', (typed, kept) => expect(shortPhone(typed)).toBe(kept))

test('in production the tracker gets the user and the encoded token', () => {
  vi.stubEnv('EXPO_PUBLIC_EXPERIAN_TRACKER_URL', 'https://t.example/?a=1&oc=2&c=3&m=4')
  expect(enrolmentAddress('a+b&c', 7)).toBe('https://t.example/?a=1&oc=2&c=3&m=4&s1=cbUserInfo&s2=7&load=a%2Bb%26c')
})
