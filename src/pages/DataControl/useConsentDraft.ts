import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import type { PolicyType } from '../../api/records/consents'
import type { RequestKind } from '../../hooks/loader'
import { useCheck } from '../../hooks/useCheck'
import { AppState } from '../../native/AppState'
import { awaitRead } from '../../store/awaitRead'
import { useAppDispatch, useAppSelector, useAppStore } from '../../store/hooks'
import { hasRead } from '../../store/pendingRequests/pendingRequestsRules'
import { getPolicyAuths } from '../../store/policyAuthorization/policyAuthorizationOperations'
import {
  consentOf,
  isGranted,
  withDecision,
  type Decision,
} from '../../store/policyAuthorization/policyAuthorizationRules'
import type { RootState } from '../../store/rootReducer'
import { useNewRefusals } from './useNewRefusals'

export type ConsentDraft = ReturnType<typeof useConsentDraft>

/** `sent` is on its way to the server, `choices` are not saved yet. */
type Draft = { sent: Decision[]; choices: Decision[] }

/** After a restart the stored consents are known, although this run has not read them. */
const areKnown = (state: RootState) =>
  hasRead(state, getPolicyAuths) || Object.keys(state.policyAuthorization).some((name) => name !== 'customPolicies')

/**
 * The consents with the user's unsaved choices on top. It fetches at each focus and each return to the app, and a fetch
 * that succeeds drops the choices made before it. A retry after a failure keeps them.
 */
export function useConsentDraft() {
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const [draft, setDraft] = useState<Draft>({ sent: [], choices: [] })
  // Never a copy: another page may withdraw a consent while this one is covered, and the next fetch may fail.
  const stored = useAppSelector((state) => state.policyAuthorization)
  const isKnown = useAppSelector(areKnown)
  // For what happens after an `await`, when the values of the last render may be old.
  const latest = useRef(draft)
  const isPromptShown = useRef(false)

  const update = useCallback((change: Partial<Draft>) => {
    latest.current = { ...latest.current, ...change }
    setDraft(latest.current)
  }, [])

  // Whatever was chosen here before a consent is refused on another page must not cover that, or grant it again.
  useNewRefusals((refused) => {
    const isOther = (decision: Decision) => consentOf(decision) !== consentOf(refused)
    update({ sent: latest.current.sent.filter(isOther), choices: latest.current.choices.filter(isOther) })
  })

  const { hasLoaded, status, retry } = useCheck(
    useCallback(
      async (kind: RequestKind) => {
        const dropped = kind.isRetry || isPromptShown.current ? [] : latest.current.choices
        isPromptShown.current = false
        if (!(await dispatch(awaitRead(getPolicyAuths, undefined, kind))))
          throw new Error('The consents could not be read')
        update({ choices: latest.current.choices.filter((choice) => !dropped.includes(choice)) })
      },
      [dispatch, update],
    ),
  )

  // If the system showed no prompt after all, the next real return must still reset the switches.
  useFocusEffect(
    useCallback(() => {
      const unsubscribe = AppState.onChange((state) => {
        if (state === 'background') isPromptShown.current = false
      })
      return () => {
        unsubscribe()
        isPromptShown.current = false
      }
    }, []),
  )

  /** Hands over the unsaved choices, or those of them that `select` returns. Call `settle` once they are posted. */
  function takeChoices(select = (choices: Decision[]) => choices) {
    const { choices, sent } = latest.current
    const taken = select(choices)
    const before = sent.reduce(withDecision, store.getState().policyAuthorization)
    update({ sent: [...sent, ...taken], choices: choices.filter((choice) => !taken.includes(choice)) })
    const settle = () => update({ sent: latest.current.sent.filter((decision) => !taken.includes(decision)) })
    return { before, after: taken.reduce(withDecision, before), settle }
  }

  const values = [...draft.sent, ...draft.choices].reduce(withDecision, stored)
  const choose = (decisions: Decision[]) => update({ choices: [...latest.current.choices, ...decisions] })

  return {
    values,
    /** Otherwise the switches have nothing to show. */
    isKnown,
    /** No fetch has succeeded yet, so the switches may not show what is shared. */
    hasFailed: !hasLoaded && status !== 'loading',
    /** Keeps the choices. */
    refetch: retry,
    choose,
    takeChoices,
    isOn: (...names: PolicyType[]) => names.some((name) => isGranted(values, name)),
    set: (names: PolicyType[], authorized: boolean) => choose(names.map((policyName) => ({ policyName, authorized }))),
    /** Call before a system prompt. It makes the app inactive, then active, and that return must keep the choices. */
    expectSystemPrompt: () => void (isPromptShown.current = true),
    isPromptShown: () => isPromptShown.current,
  }
}
