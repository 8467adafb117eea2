import { NativeOffersTaskItem } from '../../Offers/shared/NativeOffersTaskItem'
import { claimedFrom } from './claimedOfferRules'
import { CardHeadingText, CardText, ClaimSuccessFrame } from './components/ClaimSuccessFrame'
import { WallTiles } from './components/WallTiles'
import { withClaimedTask } from './withClaimedTask'

/** After a purchase that has to do with games. */
export const ClaimFeedGameSuccess = withClaimedTask(function GameSuccess({ task }) {
  return (
    <ClaimSuccessFrame picture="check" sentence={['You just claimed ', task.amount, claimedFrom(task)]}>
      <CardHeadingText>Want to earn more points on games?</CardHeadingText>
      <CardText>Play your favorite games and earn every minute you play</CardText>
      <NativeOffersTaskItem type="games" showViewAllButton={false} />
      <WallTiles />
    </ClaimSuccessFrame>
  )
})
