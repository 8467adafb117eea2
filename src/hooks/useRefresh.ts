import { useEffect, useEffectEvent } from 'react'
import { onReturnToApp } from './appStateEffects'

type Focusable = { addListener(event: 'focus', listener: () => void): () => void }

/** Fetches immediately, each time the app returns to the foreground and, if `navigation` is given, on each focus. */
export function useRefresh(refetch: () => unknown, navigation?: Focusable) {
  const refresh = useEffectEvent(() => void refetch())

  useEffect(() => {
    refresh()
    return onReturnToApp(() => refresh())
  }, [])

  useEffect(() => navigation?.addListener('focus', () => refresh()), [navigation])
}
