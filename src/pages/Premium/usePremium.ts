import { analytics, type Properties } from '../../analytics/analytics'
import { useParams, useStack } from '../../hooks/navigation'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { useAppSelector } from '../../store/hooks'
import { USUAL_PRICE } from './premiumRules'

/** What every premium page needs. Its `track` puts the flow's prefix before the name. */
export function usePremium() {
  const stack = useStack()
  const { press, goForward, isWorking } = useOnboardingStep()
  const { isOnboarding = false } = useParams<'PremiumIntro'>()
  const offer = useAppSelector((state) => state.bundleFakeDoor)
  const monthlyPrice = useAppSelector((state) => state.onboarding.userData.premiumPrice ?? USUAL_PRICE)

  /** In onboarding the step graph decides the next page. */
  const goOn = (inApp: 'PremiumHowItWorks' | 'PremiumPayment' | 'PremiumFinish') =>
    isOnboarding ? void goForward() : stack.navigate(inApp)

  /** For the back arrow. In onboarding the navigator takes the step back. */
  const backWith = (event: string, properties?: Properties) =>
    press(() => {
      track(event, { isOnboarding, ...properties })
      stack.goBack()
    })

  return { stack, press, isWorking, isOnboarding, offer, monthlyPrice, track, goForward, goOn, backWith }
}

function track(event: string, properties?: Properties) {
  const name = `[PremiumFakeDoor] ${event}`
  if (properties) analytics.trackWithProperties(name, properties)
  else analytics.track(name)
}
