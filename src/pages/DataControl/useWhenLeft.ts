import { DrawerStatusContext } from '@react-navigation/drawer'
import { useIsFocused } from '@react-navigation/native'
import { useContext, useEffect, useEffectEvent } from 'react'
import { runWhileActive } from '../../hooks/appStateEffects'
import { sameUser, whenUserLeaves } from '../../utils/sameUser'

/** Runs when the page or the app leaves the front, the sidebar opens over the page, and as a log-out begins. */
export function useWhenLeft(work: () => void) {
  const run = useEffectEvent(work)
  const isCovered = useContext(DrawerStatusContext) === 'open'
  const isInFront = useIsFocused() && !isCovered

  useEffect(() => {
    if (!isInFront) return
    const same = sameUser()
    const stopListening = whenUserLeaves(() => run())
    const stop = runWhileActive(() => () => same() && run())
    return () => {
      stopListening()
      stop()
    }
  }, [isInFront])
}
