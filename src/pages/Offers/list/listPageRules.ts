/** The two page tabs of the games page, and the actions page. */
export type ListView = 'explore' | 'myGames' | 'actions'

type Facts = { isFilterMode: boolean; isUnlocking: boolean; isPlaying: boolean }

export function listHeading(view: ListView, { isFilterMode, isUnlocking, isPlaying }: Facts) {
  if (view === 'actions') return 'Recommended Offers'
  if (view === 'myGames') return isPlaying ? 'Active Games' : undefined
  return isUnlocking && !isFilterMode ? 'New Games' : 'Recommended Games'
}
