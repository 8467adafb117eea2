import { useEffect, useState } from 'react'

/** Turns true `ms` after the first drawing in which `hasBegun` holds, and stays so. */
export function useAfter(ms: number, hasBegun = true) {
  const [isOver, setOver] = useState(false)
  useEffect(() => {
    if (!hasBegun) return
    const timer = setTimeout(setOver, ms, true)
    return () => clearTimeout(timer)
  }, [ms, hasBegun])
  return isOver
}
