import { useEffect, useState } from 'react'

/** True once `isWaiting` has held for so long. */
export function useHasWaited(ms: number, isWaiting: boolean) {
  const [hasWaited, setHasWaited] = useState(false)
  useEffect(() => {
    if (!isWaiting) return
    const timer = setTimeout(setHasWaited, ms, true)
    return () => {
      clearTimeout(timer)
      setHasWaited(false)
    }
  }, [ms, isWaiting])
  return hasWaited
}
