import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { ProgressBar } from '../../components/feedback/ProgressBar'
import { MessagePage } from '../../components/layout/MessagePage'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { useAppSelector } from '../../store/hooks'
import { useSignUpAttribution } from './useSignUpAttribution'

export function OnboardingWelcomePage() {
  useSignUpAttribution()
  const firstName = useAppSelector((state) => state.auth.currentUser.firstName)
  const greeting = firstName ? `Hey ${firstName}, let's` : "Let's"
  const { press, goForward } = useOnboardingStep()

  function goOn() {
    analytics.track('[Onboarding] Welcome page CTA click')
    analytics.track('Navigate to GamingOnboardingGeneral')
    return goForward()
  }

  return (
    <MessagePage
      edges={['bottom']}
      header={<ProgressBar progress={0.35} />}
      picture="check"
      title={`${greeting} personalize your savings.`}
      message="Tell us more about yourself so we can maximize your rewards."
      footer={<FormButton isPrimary title="Continue" onPress={press(goOn)} />}
    />
  )
}
