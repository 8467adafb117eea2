import { FormButton } from '../../components/buttons/FormButton'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { AppUsageSuccessPage } from './components/AppUsageSuccessPage'
import { EARNINGS_SENTENCE } from './gateRules'

export function OnboardingAndroidDataUsageAccessSuccess() {
  const { press, goForward } = useOnboardingStep()
  return (
    <AppUsageSuccessPage
      prose={EARNINGS_SENTENCE}
      footer={<FormButton isPrimary title="Continue" onPress={press(() => goForward())} />}
    />
  )
}
