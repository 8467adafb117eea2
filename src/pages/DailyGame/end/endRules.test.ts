import { expect, test } from 'vitest'
import type { NativeOffer } from '../../../api/records/offers'
import { chooseOffers, nextPlay, playAgainSubtitle } from './endRules'

test.each([
  [1, true, 'direct', 'Try again for a chance to win 5 pts.'],
  [2, true, 'video', 'Try again for a chance to win [5 pts]'],
  [2, false, undefined, 'Try again for a chance to win 5 pts.'],
  [3, true, undefined, 'Try again for a chance to win [5 pts]'],
  [3, false, undefined, 'Come back tomorrow to play again.'],
])('after lost play %i, with a video possible: %s', (count, canWatchVideo, next, subtitle) => {
  expect([nextPlay(count, canWatchVideo), playAgainSubtitle(false, count, canWatchVideo)]).toEqual([next, subtitle])
})

/** One letter for each game: "t" has the tag, "c" a fitting category, "x" neither. A capital is boosted. */
const gamesOf = (letters: string) =>
  [...letters].map(
    (letter, id) =>
      ({
        id,
        otherTags: [{ name: /t/i.test(letter) ? 'word' : 'free' }],
        category: [{ name: /x/i.test(letter) ? 'casino' : 'trivia' }],
        boostDetails: { isBoosted: /[A-Z]/.test(letter) },
      }) as NativeOffer,
  )

test.each([
  ['similar', 'tttttTT', [5, 6, 0, 1, 2]],
  ['similar', 'cXCctCt', [2, 4, 6, 0, 3]],
  ['similar', 'xX', []],
  ['recommended', 'xxxxTT', [0, 1, 2, 3, 4]],
] as const)('the %s games among %s', (type, games, ids) => {
  expect(chooseOffers(gamesOf(games), type, 'wordGrid').map(({ id }) => id)).toEqual(ids)
})
