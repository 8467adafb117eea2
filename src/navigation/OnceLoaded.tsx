import type { ReactNode } from 'react'
import { useOnDemand } from '../hooks/useOnDemand'
import type { OnDemand } from '../utils/onDemand'
import { ErrorPage } from './ErrorPage'

type Props<Module> = { code: OnDemand<Module>; children: (module: Module) => ReactNode }

/** Renders its children once the code has arrived, and an error page when the wait fails or lasts. */
export function OnceLoaded<Module>({ code, children }: Props<Module>) {
  const { module, isOverdue, retry } = useOnDemand(code)
  return module ? children(module) : isOverdue && <ErrorPage trouble="notLoaded" onTryAgain={retry} />
}
