import { useEffect, useState } from 'react'
import { SLOW_AFTER } from './loader'

/** True once `isWaiting` has held for 8 seconds, the time after which every wait says that it takes long. */
export function useIsSlow(isWaiting: boolean) {
  const [isSlow, setSlow] = useState(false)
  useEffect(() => {
    if (!isWaiting) return
    const timer = setTimeout(setSlow, SLOW_AFTER, true)
    return () => {
      clearTimeout(timer)
      setSlow(false)
    }
  }, [isWaiting])
  return isSlow
}
