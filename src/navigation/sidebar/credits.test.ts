import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { CREDITS } from './credits'

test('the app shows the credits of LICENSES.txt word for word', () => {
  expect(CREDITS.join(' ')).toBe(readFileSync('LICENSES.txt', 'utf8').trim().replace(/\s+/g, ' '))
})
