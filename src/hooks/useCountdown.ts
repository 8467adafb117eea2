import { useEffect, useState } from 'react'
import { SECOND } from '../utils/time'

/** Counts whole seconds down from `seconds`, once started. `secondsLeft` is 0 while it is not running. */
export function useCountdown(seconds: number) {
  const [secondsLeft, setSecondsLeft] = useState(0)
  const isRunning = secondsLeft > 0
  useEffect(() => {
    if (!isRunning) return
    const timer = setInterval(() => setSecondsLeft((left) => Math.max(0, left - 1)), SECOND)
    return () => clearInterval(timer)
  }, [isRunning])
  return { secondsLeft, start: () => setSecondsLeft(seconds), stop: () => setSecondsLeft(0) }
}
