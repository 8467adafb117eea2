import { CommonActions } from '@react-navigation/native'
import { useState } from 'react'
import { useAppDispatch } from '../store/hooks'
import { goToNextStep } from '../store/onboarding/onboardingOperations'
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

  /** Opens the step that follows, with these parameters. */
  async function goForward(params?: object) {
    // The user has gone back while the answer was being saved.
    if (!stack.isFocused()) return
    stack.dispatch(CommonActions.navigate(dispatch(goToNextStep()), params))
  }

  return { press, goForward, isWorking }
}
