import { useEffect, useEffectEvent } from 'react'
import { onReturnToApp } from './appStateEffects'

type Focusable = { addListener(event: 'focus', listener: () => void): () => void }

/** Fetches at once, at each return to the app and, given the page's navigation, each time the page comes into view. */
export function useRefresh(refetch: () => unknown, navigation?: Focusable) {
  const refresh = useEffectEvent(() => void refetch())

  useEffect(() => {
    refresh()
    return onReturnToApp(() => refresh())
  }, [])

  useEffect(() => navigation?.addListener('focus', () => refresh()), [navigation])
}
