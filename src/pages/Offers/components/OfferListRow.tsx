import { memo } from 'react'
import type { NativeOffer } from '../../../api/records/offers'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useOnePress } from '../../../hooks/useOnePress'
import type { GameSource } from '../shared/gameSource'
import { OfferTaskItem } from '../shared/OfferTaskItem'
import { useOpenOffer, type OfferClick } from '../shared/useOpenOffer'

type Props = {
  offer: NativeOffer
  /** From 0. */
  index: number
  type: 'games' | 'actions'
  source: GameSource
  maxItemCap: number
  myGames: boolean
  searchTerm?: string
  categories?: string[]
  onClickOffer?: (click: OfferClick) => void
}

/** An offer in a list: a press opens its page. Memoised, because a long list renders again while it scrolls. */
export const OfferListRow = memo(function Row(props: Props) {
  const { offer, index, type, source, maxItemCap, myGames, searchTerm, categories, onClickOffer } = props
  const press = useOnePress()
  const openOffer = useOpenOffer()
  const isGoalOriented = useExperiment('GOAL_ORIENTED_OFFERS').cohortName === 'GOAL_ORIENTED_OFFERS'

  function choose() {
    const offerPosition = index + 1
    onClickOffer?.({ offerId: offer.id, offerName: offer.name, offerPosition })
    return openOffer(offer, { type, source, offerPosition, searchTerm, filteredCategories: categories }, { maxItemCap })
  }

  return (
    <OfferTaskItem
      offer={offer}
      index={index}
      goalOrientedOffers={type === 'games' && isGoalOriented}
      myGames={myGames}
      onPressBoost={press(choose)}
    />
  )
})
