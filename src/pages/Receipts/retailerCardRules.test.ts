import { expect, test } from 'vitest'
import { RETAILER_BASE, type LinkedRetailers } from '../../store/linkedAccount/linkedRetailer'
import { RETAILER_ORDER } from '../../utils/retailers/retailers'
import { getSyncText, retailerCards, type Shops } from './retailerCardRules'

const LINKED = { status: 'LINKED' } as const
const microblink = (records: LinkedRetailers) => ({ linkedRetailers: { ...RETAILER_BASE, ...records } })
const rover = (amazon: LinkedRetailers[string]) => ({ roverRetailers: ['amazon'], roverLinkedRetailers: { amazon } })

function cards(shops: Partial<Shops>) {
  const usual = { os: 'ios', roverLinkedRetailers: {}, roverRetailers: [], chunkRetailers: [] } as const
  return retailerCards({ ...usual, candidates: RETAILER_ORDER, ...microblink({}), ...shops }).map(
    ({ retailer, kind }) => (kind === 'retailer' ? retailer : `${retailer}:${kind}`),
  )
}

test.each<[string, Partial<Shops>, string]>([
  ['no shop moves up on iOS', microblink({ amazon: LINKED, walmart: { status: 'LOADING' } }), 'target'],
  [
    'linked shops come first on Android',
    { os: 'android', chunkRetailers: ['kroger'], ...microblink({ walmart: LINKED, kroger: LINKED }) },
    'walmart kroger:chunk amazon target starbucks',
  ],
  ['Microblink stands in until Rover names the shop', rover(LINKED), 'amazon walmart target'],
  ['Rover has no card before a full collection', rover({ name: 'Amazon', status: 'ERROR' }), 'walmart target'],
  [
    'Rover has a card for a broken shop',
    rover({ name: 'Amazon', status: 'ERROR', finishedSmoothHistorical: true }),
    'amazon:rover walmart target',
  ],
  [
    'Rover has no card for a working shop',
    { os: 'android', ...rover({ ...LINKED, name: 'Amazon', finishedSmoothHistorical: true }) },
    'walmart target',
  ],
])('%s', (_, shops, shown) => {
  expect(cards(shops).join(' ')).toBe(shown)
})

test('an additional shop shows only if it has been linked', () => {
  const candidates = [...RETAILER_ORDER, 'cvs', 'nike', 'unknown']
  const shown = cards({ showAll: true, candidates, ...microblink({ cvs: { status: 'ERROR' } }) })
  expect(shown.slice(-2)).toEqual(['seamless', 'cvs'])
})

test.each([
  [1, 1, 'Synced today'],
  [0, 31, 'Synced yesterday'],
  [0, 22, 'Synced 10 days ago'],
  [1, 2, ''],
  [0, 32, ''],
  [NaN, 1, ''],
])('on 1 February a sync of month %i, day %i reads "%s"', (month, day, text) => {
  expect(getSyncText({ year: 2025, month, day }, new Date(2025, 1, 1, 8).getTime())).toBe(text)
})
