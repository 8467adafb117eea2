import { useCallback, useLayoutEffect, useState } from 'react'
import { guarded } from '../analytics/crashLog'
import { Sentry } from '../native/Sentry'
import type { OnDemand } from '../utils/onDemand'
import { SECOND } from '../utils/time'

const TRY_AGAIN_AFTER = SECOND
const EXPLAIN_AFTER = 10 * SECOND

const reported = new WeakSet<object>()

function reportOnce(code: OnDemand<unknown>) {
  if (reported.has(code)) return
  reported.add(code)
  void guarded('reportLoadFailure', () => Sentry.captureException(code.failure))
}

/** Loads the code, and retries until it has arrived. `isOverdue` turns true when the wait fails or lasts. */
export function useOnDemand<Module>(code: OnDemand<Module>) {
  const [module, setModule] = useState(code.loaded)
  const [isOverdue, setOverdue] = useState(false)

  const fetchCode = useCallback(
    () =>
      code.load().then((hasArrived) => {
        if (hasArrived) return setModule(code.loaded)
        reportOnce(code)
        setOverdue(true)
      }),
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
