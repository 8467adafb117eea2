import { expect, test } from 'vitest'
import { unmetNeed } from './needs'

test.each<[string, unknown, boolean]>([
  ['user.id', { user: { id: 0 } }, true],
  ['user.id', { user: { id: null } }, false],
  ['user.id', { user: [] }, false],
  ['link:text', { link: '' }, true],
  ['link:text', { link: 7 }, false],
  ['points:number', { points: '1200' }, true],
  ['points:number', { points: '' }, false],
  ['points:number', { points: 'many' }, false],
  ['points:number', { points: true }, false],
  ['isOn:boolean', { isOn: 'false' }, false],
  ['tasks[].id', { tasks: [] }, true],
  ['tasks[].id', { tasks: [{ id: 1 }, {}] }, false],
  ['tasks[]', { tasks: {} }, false],
  ['tasks[]', { tasks: [null] }, false],
  ['[].week:text', [{ week: '1' }], true],
  ['[].week:text', {}, false],
  ['links?[].id', {}, true],
  ['links?[].id', { links: null }, true],
  ['links?[].id', { links: 'none' }, false],
  ['links?[].id', '', false],
])('%s is met by %j: %s', (need, body, isMet) => {
  expect(unmetNeed(body, [need])).toBe(isMet ? undefined : need)
})

test('without needs, a record will do and nothing else', () => {
  expect([{}, [], '', null].map((body) => !unmetNeed(body, []))).toEqual([true, false, false, false])
})
