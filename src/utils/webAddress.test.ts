import { expect, test } from 'vitest'
import { isWebAddress } from './webAddress'

test.each([
  ['https://zuvi.example/a?b=c', true],
  ['HTTP://127.0.0.1:8080', true],
  ['javascript:open("https://zuvi.example")', false],
  ['intent://pay#Intent;end', false],
  ['file:///etc/hosts', false],
  ['https:///', false],
  ['', false],
  [['https://zuvi.example'], false],
])('%j is a web address: %s', (address, isOne) => expect(isWebAddress(address)).toBe(isOne))
