import { analytics } from '../../analytics/analytics'
import { useAppSelector } from '../../store/hooks'
import type { Question } from './questions'
import { useAnswerStep } from './useAnswerStep'

/** A questionnaire step: saves the answer, tracks it, and only then advances. */
export function useQuestion(question: Question) {
  const { press, save, goForward, isWorking } = useAnswerStep()
  const fromGaming = useAppSelector((state) => state.onboarding.userData.fromGaming)
  const { field, event, progress } = { ...question, ...(fromGaming && question.forGamers) }

  const answer = press(async (value: string) => {
    if (!(await save({ [field]: value }))) return
    analytics.track(event)
    await goForward()
  })

  return { progress, answer, isWorking }
}
