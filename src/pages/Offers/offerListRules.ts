import type { NativeOffer } from '../../api/records/offers'
import { byRank } from '../../store/offers/offersRules'
import { shuffleList } from '../../utils/shuffle'
import { sortByEditDistance } from './offerSearch'

export type PriceFilter = 'paid' | 'free' | 'all'

export const isFree = (offer: NativeOffer) => offer.otherTags.some(({ name }) => name === 'free')

export const filterByPrice = (offers: NativeOffer[], filter: PriceFilter) =>
  filter === 'all' ? offers : offers.filter((offer) => isFree(offer) === (filter === 'free'))

const hasMultiplier = (offer: NativeOffer) => (offer.boostDetails?.boostMultiplier ?? 1) > 1

/** Boosted offers first, then by the server's rank; offers of one rank in random order. */
export const orderOffers = (offers: NativeOffer[]) =>
  shuffleList([...offers]).sort((a, b) => Number(hasMultiplier(b)) - Number(hasMultiplier(a)) || byRank(a, b))

/** Equal for two lists that differ only in order, boosts, images or texts. A list keeps its order while this stays. */
export const listFingerprint = (offers: NativeOffer[]) =>
  offers
    .map(({ id, inProgress, payout, name, rank }) => JSON.stringify([id, inProgress, payout, name, rank]))
    .sort()
    .join()

/** The current records, in the order of an earlier copy of the list. */
export function inOrderOf(earlier: NativeOffer[], offers: NativeOffer[]) {
  const current = new Map(offers.map((offer) => [offer.id, offer]))
  return earlier.flatMap(({ id }) => current.get(id) ?? [])
}

/** How many offers a short list shows. Events report it for the full lists too. */
export const DEFAULT_CAP = 4

export type Selection = {
  cap: number
  /** No cap and no excluded offer. */
  showAll?: boolean
  /** Only the offers in progress; otherwise only the others. */
  myGames?: boolean
  offerIdToExclude?: number
  searchTerm?: string
  categories?: string[]
}

/** A search ranks the whole list, so it can show more offers than the cap. */
export function selectOffers(ordered: NativeOffer[], selection: Selection) {
  const { cap, showAll, myGames = false, offerIdToExclude, searchTerm, categories = [] } = selection
  const eligible = ordered.filter(
    ({ id, inProgress }) => (showAll || id !== offerIdToExclude) && inProgress === myGames,
  )
  const candidates = searchTerm
    ? sortByEditDistance(searchTerm, eligible)
    : eligible.slice(0, showAll ? undefined : cap)
  if (categories.length === 0) return candidates
  return candidates.filter(({ category }) => category.some(({ name }) => categories.includes(name)))
}

/** Takes the store's whole list: "View All" also leads to free offers and to games in progress. */
export const hasMoreToView = (type: 'games' | 'actions', offers: NativeOffer[], cap: number) =>
  offers.length > cap || (type === 'games' && offers.some(({ inProgress }) => inProgress))

export const QUICK_GAMING_COHORTS = ['QUICK_GAMING_ZEBIK', 'QUICK_GAMING_RANDOM']

/** The chosen games whose second goal is still open. */
export const quickRewardGames = (games: NativeOffer[], chosenIds: string[]) =>
  games.filter(({ id, goals }) => chosenIds.includes(String(id)) && !goals[1]?.completed)
