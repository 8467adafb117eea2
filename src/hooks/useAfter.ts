import { useEffect, useState } from 'react'

/** Becomes true `ms` after the first render in which `hasBegun` is true, and stays true. */
export function useAfter(ms: number, hasBegun = true) {
  const [isOver, setOver] = useState(false)
  useEffect(() => {
    if (!hasBegun) return
    const timer = setTimeout(setOver, ms, true)
    return () => clearTimeout(timer)
  }, [ms, hasBegun])
  return isOver
}
