import { useCallback, useLayoutEffect, useState } from 'react'
import type { OnDemand } from '../utils/onDemand'
import { SECOND } from '../utils/time'

const TRY_AGAIN_AFTER = SECOND
const EXPLAIN_AFTER = 10 * SECOND

/** Loads the code, and retries until it has arrived. `isOverdue` turns true when the wait fails or lasts. */
export function useOnDemand<Module>(code: OnDemand<Module>) {
  const [module, setModule] = useState(code.loaded)
  const [isOverdue, setOverdue] = useState(false)

  const fetchCode = useCallback(
    () => code.load().then((hasArrived) => (hasArrived ? setModule(code.loaded) : setOverdue(true))),
    [code],
  )

  useLayoutEffect(() => {
    if (module) return
    void fetchCode()
    const again = setInterval(fetchCode, TRY_AGAIN_AFTER)
    const slowTimer = setTimeout(setOverdue, EXPLAIN_AFTER, true)
    return () => {
      clearInterval(again)
      clearTimeout(slowTimer)
    }
  }, [module, fetchCode])

  return { module, isOverdue, retry: fetchCode }
}
