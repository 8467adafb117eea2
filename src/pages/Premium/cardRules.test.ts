import { expect, test } from 'vitest'
import { checkCard, type CardForm } from './cardRules'

const nextYear = String(new Date().getFullYear() + 1).slice(2)
const VISA = { number: '4111 1111 1111 1111', name: 'Ann Lee', expiry: `12/${nextYear}`, cvc: '123' }
const AMEX = '3782 8224 6310 005'

test.each<[string, Partial<CardForm>, string]>([
  ['a good card', {}, 'valid'],
  ['an empty form', { number: '', name: '', expiry: '', cvc: '' }, 'incomplete'],
  ['half a number', { number: '4111 1111' }, 'incomplete'],
  ['a wrong checksum', { number: '4111 1111 1111 1112' }, 'wrong'],
  ['an expired card', { expiry: '01/20' }, 'wrong'],
  ['American Express with three digits', { number: AMEX }, 'incomplete'],
  ['American Express with four', { number: AMEX, cvc: '1234' }, 'valid'],
])('%s', (_, change, verdict) => {
  expect(checkCard({ ...VISA, ...change })).toBe(verdict)
})
