import { CommonActions } from '@react-navigation/native'
import { useState } from 'react'
import { useAppDispatch } from '../store/hooks'
import { completeOnboarding } from '../store/onboarding/completeOnboarding'
import { goToNextStep } from '../store/onboarding/onboardingOperations'
import { goBack } from '../store/onboarding/onboardingSection'
import { useStack } from './navigation'
import { useOnePress } from './useOnePress'

/**
 * How a step of onboarding goes forward. Every button that leads on goes through the one `press`, and its work ends
 * with `goForward`: `onPress={press(async () => { await save(); await goForward() })}`.
 * Going back needs nothing but `navigation.goBack()`: the stack keeps the step history (`useHandleBack`).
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

    // The user stays on this step, and may press again should the server not answer.
    dispatch(goBack())
    await dispatch(completeOnboarding())
  }

  return { press, goForward, isWorking }
}
