import { useAppSelector } from '../../store/hooks'
import { zipCodeError } from './answerRules'
import { FieldStep } from './components/FieldStep'
import type { Question } from './questions'

const QUESTION: Question = {
  title: 'Where do you live?',
  field: 'zipCode',
  event: '[Onboarding] Submit Zipcode',
  progress: 0.4,
  forGamers: { progress: 0.6 },
}

export function OnboardingZipCode() {
  const zipCode = useAppSelector((state) => state.auth.currentUser.zipCode)
  return (
    <FieldStep
      question={QUESTION}
      input={{
        label: 'ZIP Code',
        placeholder: 'ZIP Code',
        autoComplete: 'postal-code',
        autoCapitalize: 'none',
        autoFocus: true,
      }}
      saved={zipCode ?? ''}
      errorOf={zipCodeError}
    />
  )
}
