import { GameName } from '../../../api/records/games'
import type { NativeOffer } from '../../../api/records/offers'
import type { ZuviGameState } from '../../../store/zuviGame/zuviGameSection'
import { canPlay, FREE_PLAYS, MOST_PLAYS, WIN_POINTS } from '../shared/games'

const MOST_OFFERS = 5

/** How the user gets another play today, if at all. */
export function nextPlay(playCount: number, canWatchVideo: boolean, hasBonusPlay = false) {
  if (canPlay(playCount, hasBonusPlay)) return 'direct'
  return playCount < MOST_PLAYS && canWatchVideo ? 'video' : undefined
}

/** Square brackets mark what is emphasised. */
export function playAgainSubtitle(isWin: boolean, playCount: number, canWatchVideo: boolean) {
  const mentionsVideo = playCount >= FREE_PLAYS && canWatchVideo
  if (!mentionsVideo && playCount >= MOST_PLAYS) return 'Come back tomorrow to play again.'
  if (isWin) return 'Keep playing to earn more.'
  return `Try again for a chance to win ${mentionsVideo ? `[${WIN_POINTS} pts]` : `${WIN_POINTS} pts.`}`
}

export type OffersListType = ZuviGameState['lastShownScreenType']

type Likeness = { tag?: string; categories: string[]; word: string }

const UNKNOWN_GAME: Likeness = { categories: ['casual', 'puzzle'], word: 'similar' }
const LIKENESS: Partial<Record<string, Likeness>> = {
  [GameName.SolitaireSprint]: { tag: 'solitaire', categories: ['card', 'puzzle', 'casual'], word: 'card' },
  [GameName.MemoryMatch]: { tag: 'memory', categories: ['puzzle', 'casual', 'board'], word: 'memory' },
  [GameName.WordGrid]: { tag: 'word', categories: ['word', 'puzzle', 'trivia'], word: 'word' },
  [GameName.ColorSort]: { tag: 'color', categories: ['puzzle', 'casual', 'arcade'], word: 'puzzle' },
}

const likenessOf = (gameName = '') => LIKENESS[gameName] ?? UNKNOWN_GAME

export const offersHeader = (type: OffersListType, gameName?: string) =>
  type === 'similar' ? `Play other ${likenessOf(gameName).word} games` : "More games we think you'll love"

/** Similar games are those with the game's tag, topped up from its categories, with the boosted ones first. */
export function chooseOffers(games: NativeOffer[], type: OffersListType, gameName?: string) {
  if (type !== 'similar' || !gameName) return games.slice(0, MOST_OFFERS)

  const { tag, categories } = likenessOf(gameName)
  const tagged = games.filter(({ otherTags }) => otherTags.some(({ name }) => name === tag))
  const related = games.filter(
    (game) => !tagged.includes(game) && game.category.some(({ name }) => categories.includes(name)),
  )
  const chosen = [...tagged, ...related].slice(0, Math.max(MOST_OFFERS, tagged.length))
  const boosted = chosen.filter(({ boostDetails }) => boostDetails?.isBoosted)
  return [...boosted, ...chosen.filter((game) => !boosted.includes(game))].slice(0, MOST_OFFERS)
}
