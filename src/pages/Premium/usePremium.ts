import { analytics, type Properties } from '../../analytics/analytics'
import { useParams, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppSelector } from '../../store/hooks'
import { USUAL_PRICE } from './premiumRules'

/** What every premium page needs. Its `track` puts the flow's prefix before the name. */
export function usePremium() {
  const stack = useStack()
  const press = useOnePress()
  const { isOnboarding = false } = useParams<'PremiumIntro'>()
  const offer = useAppSelector((state) => state.bundleFakeDoor)
  const monthlyPrice = useAppSelector((state) => state.onboarding.userData.premiumPrice ?? USUAL_PRICE)

  /** For the back arrow. In onboarding the navigator takes the step back. */
  const backWith = (event: string, properties?: Properties) =>
    press(() => {
      track(event, { isOnboarding, ...properties })
      stack.goBack()
    })

  return { stack, press, isOnboarding, offer, monthlyPrice, track, backWith }
}

function track(event: string, properties?: Properties) {
  const name = `[PremiumFakeDoor] ${event}`
  if (properties) analytics.trackWithProperties(name, properties)
  else analytics.track(name)
}
