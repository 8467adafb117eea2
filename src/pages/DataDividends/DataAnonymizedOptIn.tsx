import { useParams, useStack } from '../../hooks/navigation'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { ConsentStep } from './components/ConsentStep'

export function DataAnonymizedOptIn() {
  const stack = useStack()
  const { goForward } = useOnboardingStep()
  const { isOnboarding } = useParams<'DataAnonymizedOptIn'>()
  return (
    <ConsentStep
      title="What about getting paid just for anonymized data?"
      button="Get Anonymized Data Dividends"
      grants={['anonymous_research']}
      declines={['anonymous_research']}
      onAnswered={({ optedIn }) =>
        isOnboarding ? goForward({ optedIn }) : stack.navigate('DataOptInFinish', { optedIn })
      }
    />
  )
}
