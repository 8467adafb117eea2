import { NavigationContext } from '@react-navigation/native'
import { useCallback, useContext, useRef } from 'react'

/**
 * One press does one thing. Take one `press` for all buttons of a page: `onPress={press(pay)}`.
 * While the work of one press runs, or once the page is no longer in front, further presses do nothing.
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
