import { expect, test } from 'vitest'
import { isEmailAddress } from './email'

test.each(['ann@example.com', "ann.o'neil+zuvi@mail.Example.co.uk", 'a@b.io'])('%s is an e-mail address', (text) => {
  expect(isEmailAddress(text)).toBe(true)
})

test.each([
  '',
  'ann',
  'ann@',
  '@example.com',
  'ann@example',
  'ann lee@example.com',
  'ann@b@example.com',
  'ann@example..com',
  'ann.@example.com',
])('"%s" is none', (text) => expect(isEmailAddress(text)).toBe(false))
