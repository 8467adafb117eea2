import { useEffect, useState } from 'react'
import { runWhileActive } from './appStateEffects'

/**
 * True once `isWaiting` has held for so long. A visit to a system prompt or another app starts the time again: then the
 * user was waited for.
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
