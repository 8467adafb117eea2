import { useAppSelector } from '../../store/hooks'
import { birthdayError, birthdayToSend, birthdayToShow } from './answerRules'
import { FieldStep } from './components/FieldStep'
import type { Question } from './questions'

const QUESTION: Question = {
  title: "What's your date of birth?",
  field: 'birthday',
  event: '[Onboarding] Submit DOB',
  progress: 0.45,
  forGamers: { progress: 0.65 },
}

export function OnboardingDOB() {
  const birthday = useAppSelector((state) => state.auth.currentUser.birthday)
  return (
    <FieldStep
      question={QUESTION}
      input={{ label: 'Date of Birth', placeholder: 'MM/DD/YYYY', mask: '99/99/9999' }}
      saved={birthdayToShow(birthday)}
      errorOf={birthdayError}
      toAnswer={birthdayToSend}
    />
  )
}
