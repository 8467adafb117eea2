import { NavigationContext } from '@react-navigation/native'
import { useCallback, useContext } from 'react'
import type { Unsubscribe } from '../native/nativeModule'
import { runWhileActive } from './appStateEffects'

/**
 * Returns a function that runs an effect while the page is in front in an active app, and its cleanup otherwise. Unlike
 * `useFocusEffect` it also works outside a page, where only the app counts.
 */
export function useWhileInFront() {
  const page = useContext(NavigationContext)
  return useCallback(
    (effect: () => unknown): Unsubscribe => {
      if (!page) return runWhileActive(effect)
      let stop: Unsubscribe | undefined
      const start = () => (stop ??= runWhileActive(effect))
      function pause() {
        stop?.()
        stop = undefined
      }
      const subscriptions = [page.addListener('focus', start), page.addListener('blur', pause)]
      if (page.isFocused()) start()
      return () => {
        for (const unsubscribe of subscriptions) unsubscribe()
        pause()
      }
    },
    [page],
  )
}
