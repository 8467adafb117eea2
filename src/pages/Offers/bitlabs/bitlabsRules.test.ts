import { expect, test } from 'vitest'
import type { BitlabsGameOffer, BitlabsGoal } from '../../../api/records/offers'
import { goalAmount, requirementLines, startHint } from './bitlabsRules'

const GAME: BitlabsGameOffer = { id: 1, anchor: 'Moon Garden', click_url: '', total_points: 500 }
const goal = (name: string, amounts: Partial<BitlabsGoal>): BitlabsGoal => ({ uuid: name, name, points: 0, ...amounts })

test.each([
  [250, 250],
  ['250', 250],
  [0, 100],
  ['', 100],
  ['0', 0],
])('a goal of 100 points with the promotion %j pays %i', (promotional_points, amount) => {
  expect(goalAmount(goal('Win', { points: '100', promotional_points }))).toBe(amount)
})

test('the subtitle names the first goal that pays, and is left out if none does', () => {
  const events = [goal('Install', {}), goal('Reach level 5', { points: 100 })]
  expect(startHint({ ...GAME, events })).toBe('Reach level 5 to start earning')
  expect(startHint({ ...GAME, events: events.slice(0, 1) })).toBeUndefined()
})

test.each([
  ['New users only. No VPN! Finish in time', ['New users only', ' No VPN', ' Finish in time']],
  ['Spend $4.99', ['Spend $4.99']],
  ['Reach level 5. 3 days only...\n \nNote:.5 stars;', ['Reach level 5', ' 3 days only', 'Note', '5 stars']],
  [undefined, []],
])('the requirements %j are cut into %j', (requirements, lines) => {
  expect(requirementLines({ ...GAME, requirements })).toEqual(lines)
})
