import { createHash } from 'node:crypto'
import { beforeEach, expect, test } from 'vitest'
import { Hashing } from '../../native/Hashing'
import { register } from '../../native/nativeModule'
import { RNConfig } from '../../native/RNConfig'
import { getAge, getRoktAttributes, type DealDetails } from './roktAttributes'

const sha256 = (text: string) => createHash('sha256').update(text).digest('hex')
const buildFor = (env: RNConfig['env']) => register(RNConfig, { env } as RNConfig)

beforeEach(() => {
  register(Hashing, { sha256: async (text) => sha256(text) })
  buildFor('prod')
})

const user = { id: 3, email: 'Ann@Example.com', firstName: 'Ann', lastName: '', zipCode: '90012' }
const YES: DealDetails = {
  user,
  consents: { personalized_ads: true },
  sex: 'female',
  experience: 'cohort',
  extras: { amount: 0 },
}
const NO = { ...YES, consents: { personalized_ads: false } }

test('after a yes the partner gets the details that are known', async () => {
  expect(await getRoktAttributes(YES)).toStrictEqual({
    emailsha256: sha256('Ann@Example.com'),
    firstname: 'Ann',
    zipcode: '90012',
    postcode: '90012',
    billingzipcode: '90012',
    gender: 'f',
    amount: 0,
    experience: 'cohort',
  })
  expect(await getRoktAttributes({ ...YES, user: { ...user, email: '' } })).toMatchObject({ emailsha256: sha256('3') })
})

test('after a no it gets a hashed id, or nothing', async () => {
  expect(await getRoktAttributes(NO)).toEqual({ emailsha256: sha256('3'), experience: 'cohort' })
  buildFor('staging')
  expect(await getRoktAttributes({ ...NO, user: { ...user, id: 5 } })).toEqual({ sandbox: true })
})

test.each([
  ['1990-06-01', 35],
  ['1990-06-10', 34],
  ['2025-06-06', 1],
  ['2028-06-17', 4],
  ['soon', undefined],
  [undefined, undefined],
])('somebody born %s is %s on June 5, 2025', (dateOfBirth, age) => {
  expect(getAge(dateOfBirth, Date.parse('2025-06-05'))).toBe(age)
})
