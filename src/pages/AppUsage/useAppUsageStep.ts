import { analytics } from '../../analytics/analytics'
import { useParams, useStack } from '../../hooks/navigation'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'

type InAppRoute =
  'OnboardingAndroidDataUsageAccessInstructions' | 'OnboardingAndroidDataUsageAccessSuccessClaim' | 'Home'

/** For the pages that onboarding shares with the app. */
export function useAppUsageStep() {
  const stack = useStack()
  const { isOnboarding = false } = useParams<'OnboardingAndroidDataUsageAccess'>()
  const { press, goForward } = useOnboardingStep()
  const source = isOnboarding ? 'Onboarding' : 'InApp'

  /** Opens the next step in onboarding, and the given route in the app. */
  async function goOn(inApp: InAppRoute) {
    if (isOnboarding) await goForward()
    else stack.navigate(inApp)
  }

  const track = (event: string) => analytics.trackWithProperties(event, { source })

  return { isOnboarding, source, press, goOn, track }
}
