import { useCallback, useLayoutEffect, useRef } from 'react'

/** A function that never changes and calls the latest `handler`, so that a tap renders only the pieces that changed. */
export function useStableHandler<Arguments extends unknown[]>(handler: (...args: Arguments) => void) {
  const latest = useRef(handler)
  useLayoutEffect(() => void (latest.current = handler))
  return useCallback((...args: Arguments) => latest.current(...args), [])
}
