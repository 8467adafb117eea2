import type { GameName } from '../../../api/records/games'
import { MarkedText } from '../../../components/text/MarkedText'
import { getGameIcon, WIN_POINTS } from '../shared/games'
import type { GameRulesContent } from './GameRulesSheet'

/** A game's rules sheet: its own rules, by emoji short name, and then the prize. */
export const rulesOf = (game: GameName, title: string, rules: Record<string, string>): GameRulesContent => ({
  title,
  subtitle: "Rules for today's Zuvi Game",
  image: getGameIcon(game),
  contentNodes: [
    ...Object.entries(rules).map(([icon, content]) => ({ icon, content })),
    { icon: 'moneybag', content: <MarkedText text={`Win the round to score [${WIN_POINTS} pts]!`} /> },
  ],
  buttonText: 'Begin',
})
