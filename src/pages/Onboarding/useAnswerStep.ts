import type { UserUpdate } from '../../api/records/user'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { saveToUser } from '../../store/auth/saveToUser'
import { useAppDispatch } from '../../store/hooks'

/** A step whose answer goes onto the user's record. */
export function useAnswerStep() {
  const dispatch = useAppDispatch()
  return { ...useOnboardingStep(), save: (fields: UserUpdate) => dispatch(saveToUser(fields)) }
}
