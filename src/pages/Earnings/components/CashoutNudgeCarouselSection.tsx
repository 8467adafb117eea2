import { analytics } from '../../../analytics/analytics'
import { useNudgeExperiment } from '../../../hooks/experiments/useNudgeExperiment'
import { useBannedFeature, useOfferWallBannedForUser } from '../../../hooks/useBannedFeature'
import { reachesMinimum } from '../../../store/cashout/cashoutRules'
import { useAppSelector } from '../../../store/hooks'
import { BANNED_FEATURES } from '../../../utils/bannedFeatures'
import { NativeOffersTaskItem } from '../../Offers/shared/NativeOffersTaskItem'
import { useOffersOnOpen } from '../../Offers/shared/useOffersOnOpen'
import type { OfferClick } from '../../Offers/shared/useOpenOffer'
import { ListSection } from '../shared/ListSection'
import { NudgeCarousel } from './NudgeCarousel'

const trackClick = (click: OfferClick) => analytics.trackWithProperties('[CashoutNudge] Native Offer Click', click)

/** The quickest ways to earn, for as long as the user is below the minimum. */
export function CashoutNudgeCarouselSection() {
  const hasEnough = useAppSelector(reachesMinimum)
  const isBarred = useBannedFeature(BANNED_FEATURES.Adjoe)
  const isBarredFromAnyWall = useOfferWallBannedForUser()
  const { isExperimentEnabled: prefersList } = useNudgeExperiment()
  useOffersOnOpen('[CashoutMargin] Offers Loaded in Cashout Nudge Card Bottom Sheet')

  if (hasEnough || isBarred) return null
  return (
    <ListSection title="Ways to Reach Cash Out Minimum Faster" subtitle="Check out our highest earning actions">
      {prefersList && !isBarredFromAnyWall ? (
        <NativeOffersTaskItem type="games" onClickOffer={trackClick} />
      ) : (
        <NudgeCarousel />
      )}
    </ListSection>
  )
}
