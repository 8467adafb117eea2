// The step graph knows only the first child's gender page. The pages after it push one another and record no step.
import { analytics } from '../../analytics/analytics'
import { useParams, useStack } from '../../hooks/navigation'
import { useAppDispatch, useAppStore } from '../../store/hooks'
import { updateOnboardingData } from '../../store/onboarding/onboardingSection'
import { childNumberToText, hasChildren, shouldAskForNextChildsGenderAndAge } from './childrenRules'
import { ChoiceStep } from './components/ChoiceStep'
import { asTheyRead, CHILD_COUNTS, GENDERS } from './questions'
import { useAnswerStep } from './useAnswerStep'

const PROGRESS = 0.6

const AGES = asTheyRead(
  '<6 months',
  '6 - 12 months',
  '13 - 18 months',
  '19 - 24 months',
  '2 - 5 years',
  '6 - 10 years',
  '11 - 15 years',
  '16 - 18 years',
  '18+ years',
)

export function OnboardingChildren() {
  const dispatch = useAppDispatch()
  const { press, save, goForward, isWorking } = useAnswerStep()

  async function answer(children: string) {
    if (!(await save({ children }))) return
    analytics.trackWithProperties('[Onboarding] Submit Children', { children })
    dispatch(updateOnboardingData({ children: hasChildren(children) }))
    await goForward(hasChildren(children) ? { childNumber: 1 } : undefined)
  }

  return (
    <ChoiceStep
      progress={PROGRESS}
      title="How many children do you have?"
      choices={CHILD_COUNTS}
      isWorking={isWorking}
      onNext={press(answer)}
    />
  )
}

export function OnboardingChildGender() {
  const stack = useStack()
  const { childNumber = 1 } = useParams<'OnboardingChildGender'>()
  return (
    <ChildQuestion
      about="gender"
      childNumber={childNumber}
      onSaved={() => stack.push('OnboardingChildAge', { childNumber })}
    />
  )
}

export function OnboardingChildAge() {
  const stack = useStack()
  const store = useAppStore()
  const params = useParams<'OnboardingChildAge'>()
  const { childNumber = 1 } = params

  function goOn(goForward: () => Promise<void>) {
    const { children } = store.getState().auth.currentUser
    if (!shouldAskForNextChildsGenderAndAge(params.childNumber, children)) return goForward()
    stack.push('OnboardingChildGender', { childNumber: childNumber + 1 })
  }

  return <ChildQuestion about="age" childNumber={childNumber} onSaved={goOn} />
}

const CHILD_QUESTIONS = {
  gender: { choices: GENDERS, event: '[Onboarding] Submit Child Gender' },
  age: { choices: AGES, event: '[Onboarding] Submit Child Age' },
}

type Props = {
  about: keyof typeof CHILD_QUESTIONS
  childNumber: number
  onSaved: (goForward: () => Promise<void>) => unknown
}

function ChildQuestion({ about, childNumber, onSaved }: Props) {
  const stack = useStack()
  const { press, save, goForward, isWorking } = useAnswerStep()
  const { choices, event } = CHILD_QUESTIONS[about]
  const child = childNumberToText(childNumber)

  async function answer(value: string) {
    if (!(await save({ childrenInfo: { [child]: { [about]: value } } }))) return
    analytics.trackWithProperties(event, { childNumber: child })
    if (stack.isFocused()) await onSaved(goForward)
  }

  return (
    <ChoiceStep
      progress={PROGRESS}
      title={`What is your ${child} child's ${about}?`}
      choices={choices}
      isWorking={isWorking}
      onNext={press(answer)}
    />
  )
}
