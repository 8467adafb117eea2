import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useLayoutEffect, useRef } from 'react'
import { BackKey } from '../native/BackKey'
import { useAppStore } from '../store/hooks'
import { goBack } from '../store/onboarding/onboardingSection'
import { os } from '../utils/platform'
import { useStack } from './navigation'

/**
 * Keeps the step history of onboarding in step with its stack. A page that comes to the front again cuts the history
 * back to where it stood when the page opened. So it does not matter how the user went back, or how far; and a refused
 * move, or one off a page that recorded no step, changes nothing.
 */
export function useHandleBack() {
  const store = useAppStore()
  const stack = useStack()
  const stepsWalked = useCallback(() => store.getState().onboarding.navigationHistory.length, [store])

  const stepsAtOpening = useRef(1)
  useLayoutEffect(() => {
    stepsAtOpening.current = stepsWalked()
  }, [stepsWalked])

  useFocusEffect(
    useCallback(() => {
      while (stepsWalked() > stepsAtOpening.current) store.dispatch(goBack())
      if (os !== 'android') return
      // Used up on the first page too, where it would close the app.
      return BackKey.onBackPress(() => {
        if (stack.canGoBack()) stack.goBack()
        return true
      })
    }, [stack, store, stepsWalked]),
  )
}
