import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useLayoutEffect, useRef } from 'react'
import { BackKey } from '../native/BackKey'
import { useAppStore } from '../store/hooks'
import { goBack } from '../store/onboarding/onboardingSection'
import { os } from '../utils/platform'
import { useStack } from './navigation'

/**
 * Keeps onboarding's step history in sync with its stack. When a page regains focus, the history is truncated to what
 * it was when the page opened. So it does not matter how or how far the user went back; a prevented navigation, or
 * leaving a page that recorded no step, changes nothing.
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
      // Consumed on the first page too, where it would otherwise close the app.
      return BackKey.onBackPress(() => {
        if (stack.canGoBack()) stack.goBack()
        return true
      })
    }, [stack, store, stepsWalked]),
  )
}
