import { NavigationContext } from '@react-navigation/native'
import { useCallback, useContext, useRef } from 'react'

/**
 * Guards against double presses. Share one `press` among all buttons of a page: `onPress={press(pay)}`. Presses are
 * ignored while a handler is running and once the page has lost focus. Lint wants a handler that reads a ref to be
 * wrapped: `onPress={() => press(pay)()}`.
 */
export function useOnePress() {
  const navigation = useContext(NavigationContext)
  const isWorking = useRef(false)

  return useCallback(
    <Arguments extends unknown[]>(work: (...args: Arguments) => unknown) =>
      async (...args: Arguments) => {
        if (isWorking.current || navigation?.isFocused() === false) return
        isWorking.current = true
        try {
          await work(...args)
        } finally {
          isWorking.current = false
        }
      },
    [navigation],
  )
}
