import { DrawerStatusContext } from '@react-navigation/drawer'
import { useIsFocused } from '@react-navigation/native'
import { useContext, useEffect, useEffectEvent } from 'react'
import { AppState } from '../../native/AppState'
import { sameUser, whenUserLeaves } from '../../utils/sameUser'

/**
 * Runs when the page or the app leaves the front, the sidebar opens over the page, and as a log-out begins. A system
 * prompt of the page itself makes the app inactive, and is no reason.
 */
export function useWhenLeft(work: () => void, isPromptShown: () => boolean) {
  const run = useEffectEvent(work)
  const isOwnPrompt = useEffectEvent(isPromptShown)
  const isUnderSidebar = useContext(DrawerStatusContext) === 'open'
  const isInFront = useIsFocused() && !isUnderSidebar

  useEffect(() => {
    if (!isInFront) return
    const same = sameUser()
    const stopListening = whenUserLeaves(() => run())
    let isAway = false
    function leave() {
      if (!isAway && same()) run()
      isAway = true
    }
    const unsubscribe = AppState.onChange((state) => {
      if (state === 'active') isAway = false
      else if (state === 'background' || !isOwnPrompt()) leave()
    })
    return () => {
      stopListening()
      unsubscribe()
      leave()
    }
  }, [isInFront])
}
