import { useEffect } from 'react'
import { analytics } from '../../../analytics/analytics'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'
import { formatOfferResponseForAnalytics } from '../../../store/offers/offersRules'
import { NativeOffersTaskItem } from '../../Offers/shared/NativeOffersTaskItem'
import { claimedFor, describeClaimedOffer } from './claimedOfferRules'
import { CardHeadingText, CardText, ClaimSuccessFrame } from './components/ClaimSuccessFrame'
import { NextGoal } from './components/NextGoal'
import { WallTiles } from './components/WallTiles'
import { withClaimedTask } from './withClaimedTask'

function useFreshOffers() {
  const dispatch = useAppDispatch()
  const { isExperimentEnabled } = useExperiment('NATIVE_OFFERS')

  useEffect(() => {
    if (!isExperimentEnabled) return
    void dispatch(getOffers()).then((outcome) => {
      if (!getOffers.fulfilled.match(outcome)) return
      analytics.trackWithProperties('[ClaimableOffers] Native Offers Loaded in ClaimFeedGamesOffersSuccess', {
        offers: formatOfferResponseForAnalytics(outcome.payload),
      })
    })
  }, [dispatch, isExperimentEnabled])

  return useAppSelector((state) => state.offers)
}

/** After a goal in one of our own offers, or on a partner's wall. */
export const ClaimFeedGamesOffersSuccess = withClaimedTask(function GamesOffersSuccess({ task }) {
  const { list, offer, nextGoal, heading } = describeClaimedOffer(task, useFreshOffers())
  const cover = offer && (
    <RemoteImage uri={getImageUrlForDevice(offer.displayDetails.imageUrl)} width={57} height={57} radius={8} />
  )

  return (
    <ClaimSuccessFrame
      picture={cover ?? (task.type === 'offer_wall_besitos' ? 'die' : 'joypadGold')}
      sentence={['You just claimed ', task.amount, claimedFor(task)]}
    >
      {heading && <CardHeadingText>{heading}</CardHeadingText>}
      {offer && nextGoal && <NextGoal offer={offer} {...nextGoal} />}
      <CardText>
        Want to earn more? Here are some other {list === 'games' ? 'games' : 'offers'} we think you'll like!
      </CardText>
      <NativeOffersTaskItem type={list} offerIdToExclude={offer?.id} showViewAllButton={false} />
      {list === 'games' && <WallTiles size="half" />}
    </ClaimSuccessFrame>
  )
})
