import { expect, test } from 'vitest'
import { linkBonusOf } from './linkBonus'
import type { LinkedRetailer } from './linkedRetailer'

type Records = { microblink?: LinkedRetailer; rover?: LinkedRetailer }

test.each<[string, string, Records, { offered: number; onLinking: number }]>([
  ['a new shop', 'target', {}, { offered: 50, onLinking: 50 }],
  ['Amazon pays twice', 'amazon', {}, { offered: 100, onLinking: 100 }],
  ['a shop without a bonus', 'door_dash', {}, { offered: 0, onLinking: 0 }],
  ['a bonus that is paid', 'target', { microblink: { hasEarnedLinkBonus: true } }, { offered: 0, onLinking: 0 }],
  ['one paid through Rover', 'target', { rover: { hasEarnedLinkBonus: true } }, { offered: 0, onLinking: 0 }],
  ['an earlier link, unpaid', 'target', { rover: { hasEverLinked: true } }, { offered: 0, onLinking: 50 }],
])('%s: what linking %s pays', (_, shop, { microblink, rover }, { offered, onLinking }) => {
  const facts = {
    linkedAccount: { linkedRetailers: { [shop]: microblink }, roverLinkedRetailers: { [shop]: rover } },
    pointsSystem: { pointsSystemMap: { link_retailer_account: 50 } },
  }
  expect(linkBonusOf(facts, shop)).toBe(offered)
  expect(linkBonusOf(facts, shop, { evenIfLinkedBefore: true })).toBe(onLinking)
})
