import { useCallback, useLayoutEffect, useState, type ReactNode } from 'react'
import { SECOND } from '../utils/time'
import { ErrorPage } from './ErrorPage'

const TRY_AGAIN_AFTER = SECOND
const EXPLAIN_AFTER = 10 * SECOND

export type OnDemand<Module> = {
  /** Undefined until it has arrived. */
  loaded?: Module
  /** Never rejects. Tells whether it has arrived. */
  load(): Promise<boolean>
}

/** Code that a browser fetches when it is first needed. Not `React.lazy`, which would hold it back for 300 ms. */
export function onDemand<Module>(importIt: () => Promise<Module>) {
  const code: OnDemand<Module> = {
    async load() {
      try {
        code.loaded ??= await importIt()
        return true
      } catch {
        return false
      }
    },
  }
  return code
}

type Props<Module> = { code: OnDemand<Module>; children: (module: Module) => ReactNode }

/** Draws its children once the code is there. It keeps asking, and explains a wait that fails or lasts. */
export function OnceLoaded<Module>({ code, children }: Props<Module>) {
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
    const patience = setTimeout(setOverdue, EXPLAIN_AFTER, true)
    return () => {
      clearInterval(again)
      clearTimeout(patience)
    }
  }, [module, fetchCode])

  return module ? children(module) : isOverdue && <ErrorPage trouble="notLoaded" onTryAgain={fetchCode} />
}
