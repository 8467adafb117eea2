import type { Owed } from '../../api/records/owed'
import type { StoredSections } from '../migrations'
import type { OwedState } from './owedSection'

/** For a copy from before there was a list: two sections kept what was owed to the last user. */
export function restoreOwed(
  { linkedAccount, referral }: StoredSections,
  lastUserId: number | null,
): Pick<OwedState, 'list'> {
  if (lastUserId === null) return { list: [] }
  const list: Owed[] = []
  const cardsBefore = linkedAccount?.cardsBeforeBonus
  if (Array.isArray(cardsBefore)) list.push({ userId: lastUserId, report: 'cardBonus', cardsBefore })
  const about = referral?.referringUserId
  if (referral?.post === 'open' && (typeof about === 'number' || typeof about === 'string'))
    list.push({ userId: lastUserId, report: 'invitation', about })
  return { list }
}
