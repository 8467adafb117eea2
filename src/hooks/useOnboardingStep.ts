import { CommonActions } from '@react-navigation/native'
import { useState } from 'react'
import { useAppDispatch } from '../store/hooks'
import { completeOnboarding } from '../store/onboarding/completeOnboarding'
import { goToNextStep } from '../store/onboarding/onboardingOperations'
import { goBack } from '../store/onboarding/onboardingSection'
import { useStack } from './navigation'
import { useOnePress } from './useOnePress'

/**
 * Advances an onboarding step. Wrap every forward button in the same `press`, and end its handler with `goForward`:
 * `onPress={press(async () => { await save(); await goForward() })}`. To go back, just call `navigation.goBack()`:
 * `useHandleBack` keeps the step history in sync.
 */
export function useOnboardingStep() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const onePress = useOnePress()
  const [isWorking, setWorking] = useState(false)

  const press = <Arguments extends unknown[]>(work: (...args: Arguments) => unknown) =>
    onePress(async (...args: Arguments) => {
      setWorking(true)
      try {
        await work(...args)
      } finally {
        setWorking(false)
      }
    })

  /** Opens the step that follows, with these parameters. Where the stack has no such route, onboarding is complete. */
  async function goForward(params?: object) {
    // The user has gone back while the answer was being saved.
    if (!stack.isFocused()) return
    const step = dispatch(goToNextStep())
    if (stack.getState().routeNames.includes(step)) return stack.dispatch(CommonActions.navigate(step, params))

    // The user stays on this step, and can press again if the request fails.
    dispatch(goBack())
    await dispatch(completeOnboarding())
  }

  return { press, goForward, isWorking }
}
