import { useParams, useStack } from '../../hooks/navigation'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { useAppDispatch } from '../../store/hooks'
import { updateOnboardingData } from '../../store/onboarding/onboardingSection'
import { ConsentStep, type Answer } from './components/ConsentStep'

export function DataPersonalizedOptIn() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const { goForward } = useOnboardingStep()
  const { isOnboarding } = useParams<'DataPersonalizedOptIn'>()

  function goOn({ isYes, optedIn }: Answer) {
    if (isOnboarding) {
      dispatch(updateOnboardingData({ initialDataOptIn: isYes }))
      return goForward({ optedIn })
    }
    if (isYes) stack.navigate('DataOptInFinish', { optedIn })
    else stack.navigate('DataAnonymizedOptIn')
  }

  return (
    <ConsentStep
      title="Get paid for your data"
      button="Get Data Dividends"
      grants={['personalized_ads', 'anonymous_research']}
      declines={['personalized_ads']}
      onAnswered={goOn}
    />
  )
}
