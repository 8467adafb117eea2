import type { GameName } from '../../../api/records/games'

/** The card of the daily game. Not built yet. */
export function ZuviGameTaskItem(_props: { game: GameName; title: string }) {
  return null
}
