import { useEffect, useEffectEvent } from 'react'
import { useAppStore } from '../../store/hooks'
import type { Decision } from '../../store/policyAuthorization/policyAuthorizationRules'
import { openRefusals } from '../../store/policyAuthorization/refusalRules'

/** Runs as soon as a consent is refused, on whichever page. */
export function useNewRefusals(onRefused: (refused: Decision) => void) {
  const store = useAppStore()
  const run = useEffectEvent(onRefused)

  useEffect(() => {
    let known = openRefusals(store.getState())
    return store.subscribe(() => {
      const [before, open] = [known, openRefusals(store.getState())]
      known = open
      for (const { decision, press } of open) if (!before.some((refusal) => refusal.press === press)) run(decision)
    })
  }, [store])
}
