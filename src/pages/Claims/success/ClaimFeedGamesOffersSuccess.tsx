import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { useAppSelector } from '../../../store/hooks'
import { NativeOffersTaskItem } from '../../Offers/shared/NativeOffersTaskItem'
import { useNativeOffersOnOpen } from '../../Offers/shared/useOffersOnOpen'
import { claimedFor, describeClaimedOffer } from './claimedOfferRules'
import { CardHeadingText, CardText, ClaimSuccessFrame } from './components/ClaimSuccessFrame'
import { NextGoal } from './components/NextGoal'
import { WallTiles } from './components/WallTiles'
import { withClaimedTask } from './withClaimedTask'

function useFreshOffers() {
  useNativeOffersOnOpen('[ClaimableOffers] Native Offers Loaded in ClaimFeedGamesOffersSuccess')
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
