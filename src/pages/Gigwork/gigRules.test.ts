import { afterEach, expect, test, vi } from 'vitest'
import { applyAddress, gigsIn, gigTitled } from './gigRules'

afterEach(() => void vi.unstubAllEnvs())

test('each list has its gigs', () => {
  const lists = ['all', 'home', 'travel', 'flexible', 'skilled'] as const
  expect(lists.map((list) => gigsIn(list).length)).toEqual([21, 11, 10, 16, 6])
})

test.each([
  ['Deliver food @ DoorDash', 'https://d.example/x?subId1=7'],
  ['An unknown gig', 'https://d.example/x?subId1=7'],
  ['Driver with Uber', 'https://u.example/c/1/2/3?sharedid=z&subId1=7'],
  ['Shopper @ Instacart', 'https://i.example/?a=1&c=2&s2=7&subId1=7'],
  ['Walk dogs @ Wag', 'https://w.example/dog-walker'],
])('"%s" opens %s', (title, address) => {
  const sites = {
    doordash: 'https://d.example/x',
    uber: 'https://u.example/c/1/2/3?sharedid=z',
    instacart: 'https://i.example/?a=1&c=2',
    wag: 'https://w.example',
  }
  vi.stubEnv('EXPO_PUBLIC_GIG_SITES', JSON.stringify(sites))
  expect(applyAddress(gigTitled(title), 7)).toBe(address)
})
