import type { UserUpdate } from '../../api/records/user'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { updateUser } from '../../store/auth/authOperations'
import { useAppDispatch } from '../../store/hooks'

/** A step whose answer goes onto the user's record. */
export function useAnswerStep() {
  const dispatch = useAppDispatch()

  /** Tells whether the server has the answer. The operation reports a failure itself. */
  const save = async (fields: UserUpdate) => updateUser.fulfilled.match(await dispatch(updateUser(fields)))

  return { ...useOnboardingStep(), save }
}
