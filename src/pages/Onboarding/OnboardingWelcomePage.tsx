import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { Picture } from '../../components/pictures/Picture'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { useAppSelector } from '../../store/hooks'
import { StatementStep } from './components/StatementStep'
import { useSignUpAttribution } from './useSignUpAttribution'

export function OnboardingWelcomePage() {
  useSignUpAttribution()
  const firstName = useAppSelector((state) => state.auth.currentUser.firstName)
  const { press, goForward } = useOnboardingStep()

  function goOn() {
    analytics.track('[Onboarding] Welcome page CTA click')
    analytics.track('Navigate to GamingOnboardingGeneral')
    return goForward()
  }

  return (
    <StatementStep
      progress={0.35}
      picture={<Picture name="check" size={120} floats />}
      title={`Hey ${firstName}, let's personalize your savings.`}
      message="Tell us more about yourself so we can maximize your rewards."
      footer={<FormButton isPrimary title="Continue" onPress={press(goOn)} />}
    />
  )
}
