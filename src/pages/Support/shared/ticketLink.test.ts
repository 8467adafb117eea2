/*
 * Checks how a ticket's address is chosen, filled in and opened. The tables call `ticketLink`
 * directly with small made-up templates, so the results can be read at a glance. The last test
 * starts the simulated app and looks at the calls that reach the phone.
 */
import { expect, test } from 'vitest'
import { startTestApp } from '../../../../simulator/startTestApp'
import type { NativeOffer, NativeOfferGoal } from '../../../api/records/offers'
import { openSupportLink } from '../openSupportLink'
import { ticketLink } from './ticketLink'

/**
 * The cast lets the tests give only the fields they need. If `ticketLink` comes to read another
 * one, it is undefined here and TypeScript does not complain.
 */
const offerOf = (type: string, name = 'Moon Garden') => ({ id: 512, name, type }) as NativeOffer
const goal = (id: number, goalNumber: number, displayName: string) =>
  ({ id, goalNumber, displayName }) as NativeOfferGoal

test.each([
  ['game', 'offer', 'game'],
  ['game', 'support', 'game via support'],
  ['action', 'offer', 'action'],
  ['action', 'support', ''],
] as const)('a %s in the flow "%s" takes the template "%s"', (type, flow, template) => {
  const links = { native_game: 'game', native_game_support_flow: 'game via support', native_offer: 'action' }
  expect(ticketLink(links, { offer: offerOf(type), flow })).toBe(template)
})

// The last goal is the one with the highest `goalNumber`, not the one chosen last: 'Reach level 9'
// has 2 against 1. The final row uses a name with `$'&`, which has a special meaning in a
// replacement string, and with a placeholder, whose encoded braces keep it from being filled in.
test.each([
  ['no goals', 'Moon Garden', [], 'Moon%20Garden(512)|||{offer}'],
  [
    'goals in the order chosen, and the highest as the last',
    'Moon Garden',
    [goal(32, 2, 'Reach level 9'), goal(31, 1, 'Reach level 5')],
    'Moon%20Garden(512)|Reach%20level%209(32)%2CReach%20level%205(31)|Reach%20level%209|{offer}',
  ],
  ['the later of two equal goals', 'M', [goal(1, 2, 'A'), goal(2, 2, 'B')], 'M(512)|A(1)%2CB(2)|B|{offer}'],
  ['names that cannot change the address', "$'&{last_goal}", [], "%24'%26%7Blast_goal%7D(512)|||{offer}"],
])('a ticket names %s', (_, name, goals, link) => {
  // `{offer}` stands here twice to show that only the first one is filled in.
  const links = { native_game: '{offer}|{offer_goals}|{last_goal}|{offer}' }
  expect(ticketLink(links, { offer: offerOf('game', name), flow: 'offer', goals })).toBe(link)
})

test('a ticket without an address leads to the article on missing points', async () => {
  const { phone } = await startTestApp({ user: 'ann' })
  openSupportLink('')
  // Polls because `openSupportLink` returns without waiting for the address to open.
  await expect.poll(() => phone.callsTo('AddressOpener.open')).toEqual([[expect.stringContaining('missing-points')]])
})
