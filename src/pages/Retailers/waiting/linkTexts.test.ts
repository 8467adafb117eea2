import { expect, test } from 'vitest'
import { elapsedText, waitingTitle, type Wait } from './linkTexts'

test('the counter shows minutes without an upper limit', () => {
  expect([0, 59, 60, 605, 3600].map(elapsedText)).toEqual(['0:00', '0:59', '1:00', '10:05', '60:00'])
})

test.each<[Partial<Wait>, string]>([
  [{}, 'Linking Target'],
  [{ reward: 500, isClaim: true }, 'Linking account for'],
  [{ hasEverLinked: true }, 'Verifying Target'],
  [{ action: 'Sync' }, 'Loading receipts'],
  [{ action: 'Sync', reward: 5 }, 'Loading receipts for'],
  [{ action: 'Sync', isClaim: true }, 'Claiming your pts'],
  [{ action: 'Sync', isClaim: true, reward: 5 }, 'Claiming your'],
])('a wait %o is titled "%s"', (wait, title) => {
  expect(waitingTitle({ action: 'Link', isClaim: false, hasEverLinked: false, subject: 'Target', ...wait })).toBe(title)
})
