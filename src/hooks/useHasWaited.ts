import { useEffect, useState } from 'react'
import { runWhileActive } from './appStateEffects'

/**
 * True once `isWaiting` has held for `ms` without a break. A system prompt or another app starts the time again, because
 * then the app waits for the user.
 */
export function useHasWaited(ms: number, isWaiting = true) {
  const [hasWaited, setHasWaited] = useState(false)
  useEffect(() => {
    if (!isWaiting) return
    const stop = runWhileActive(() => {
      const timer = setTimeout(setHasWaited, ms, true)
      return () => clearTimeout(timer)
    })
    return () => {
      stop()
      setHasWaited(false)
    }
  }, [ms, isWaiting])
  return hasWaited
}
