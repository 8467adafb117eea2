import { useRoute } from '@react-navigation/native'
import { ChoiceStep } from './components/ChoiceStep'
import { CHOICE_QUESTIONS } from './questions'
import { useQuestion } from './useQuestion'

/** The page of every route in `CHOICE_QUESTIONS`. */
export function ChoiceQuestion() {
  const question = CHOICE_QUESTIONS[useRoute().name]
  const { progress, answer, isWorking } = useQuestion(question)
  return (
    <ChoiceStep
      progress={progress}
      title={question.title}
      choices={question.choices}
      isWorking={isWorking}
      onNext={answer}
    />
  )
}
