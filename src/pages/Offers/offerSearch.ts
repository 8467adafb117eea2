import type { NativeOffer } from '../../api/records/offers'
import { alphabetically } from '../../utils/alphabetically'

const LEAST_ACCEPTED_EDITS = 5

/** The Levenshtein distance. */
function editDistance(a: string, b: string) {
  let previous = Array.from({ length: b.length + 1 }, (_, index) => index)
  for (let i = 1; i <= a.length; i++) {
    const row = [i]
    for (let j = 1; j <= b.length; j++) {
      row[j] = Math.min(previous[j] + 1, row[j - 1] + 1, previous[j - 1] + (a[i - 1] === b[j - 1] ? 0 : 1))
    }
    previous = row
  }
  return previous[b.length]
}

/** Matches in the name first, then matches in a category, then similar names. A blank term changes nothing. */
export function sortByEditDistance(searchTerm: string, offers: NativeOffer[], limit = 10, ratio = 0.4) {
  if (!searchTerm.trim()) return offers
  const term = searchTerm.toLowerCase()
  const mostEdits = Math.max(LEAST_ACCEPTED_EDITS, Math.floor(searchTerm.length * ratio))
  const hasTerm = (text: string) => text.toLowerCase().includes(term)

  const byName: NativeOffer[] = []
  const byCategory: NativeOffer[] = []
  const similar: { offer: NativeOffer; edits: number }[] = []
  for (const offer of offers) {
    if (hasTerm(offer.name)) byName.push(offer)
    else if (offer.category.some((tag) => hasTerm(tag.name) || hasTerm(tag.displayName))) byCategory.push(offer)
    else similar.push({ offer, edits: editDistance(term, offer.name.toLowerCase()) })
  }

  const nearest = similar.filter(({ edits }) => edits <= mostEdits).sort((a, b) => a.edits - b.edits)
  const sorted = (matches: NativeOffer[]) =>
    matches.sort((a, b) => alphabetically(a.name.toLowerCase(), b.name.toLowerCase()))
  return [...sorted(byName), ...sorted(byCategory), ...nearest.map(({ offer }) => offer)].slice(0, limit)
}
