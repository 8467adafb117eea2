import type { NativeOffer } from '../../../api/records/offers'
import { GameSource } from '../shared/gameSource'

/** The two page tabs of the games page, and the actions page. */
export type ListView = 'explore' | 'myGames' | 'actions'

type Facts = { isFilterMode: boolean; isUnlocking: boolean; isPlaying: boolean }

export function listHeading(view: ListView, { isFilterMode, isUnlocking, isPlaying }: Facts) {
  if (view === 'actions') return 'Recommended Offers'
  if (view === 'myGames') return isPlaying ? 'Active Games' : undefined
  return isUnlocking && !isFilterMode ? 'New Games' : 'Recommended Games'
}

export const listSource = (view: ListView) => (view === 'myGames' ? GameSource.MyGames : GameSource.ActiveOfferlist)

export type ListRow =
  | { kind: 'highlights' | 'heading' | 'notes' | 'lockedHeading' }
  | { kind: 'offer' | 'locked'; offer: NativeOffer; index: number }

/**
 * The highlights are a row, not the list's header: a browser leaves the header out when it estimates where the next
 * rows lie, and so mounts rows only to drop them again.
 */
export function listRows(offers: NativeOffer[], lockedGames: NativeOffer[]) {
  const rows: ListRow[] = [{ kind: 'highlights' }, { kind: 'heading' }, { kind: 'notes' }]
  offers.forEach((offer, index) => rows.push({ kind: 'offer', offer, index }))
  if (lockedGames.length > 0) rows.push({ kind: 'lockedHeading' })
  lockedGames.forEach((offer, index) => rows.push({ kind: 'locked', offer, index }))
  return rows
}

export const rowKey = (row: ListRow) => ('offer' in row ? `${row.kind} ${row.offer.id}` : row.kind)
