import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import type { Consents, PolicyType } from '../../api/records/consents'
import { useAppStateAwareFocusEffect } from '../../hooks/useAppStateAwareFocusEffect'
import { AppState } from '../../native/AppState'
import { useAppDispatch } from '../../store/hooks'
import { getPolicyAuths } from '../../store/policyAuthorization/policyAuthorizationOperations'
import { isGranted, withDecision, type Decision } from '../../store/policyAuthorization/policyAuthorizationRules'

export type ConsentDraft = ReturnType<typeof useConsentDraft>

/**
 * The server's consents with the user's unsaved choices on top. It fetches at each focus and each return to the app,
 * and a fetch that succeeds drops the choices.
 */
export function useConsentDraft() {
  const dispatch = useAppDispatch()
  const [saved, setSaved] = useState<Consents>({})
  const [choices, setChoices] = useState<Decision[]>([])
  const [status, setStatus] = useState<'loading' | 'failed' | 'loaded'>('loading')
  const isPromptShown = useRef(false)

  const refetch = useCallback(
    async ({ keepsChoices = false } = {}) => {
      const action = await dispatch(getPolicyAuths())
      const fetched = getPolicyAuths.fulfilled.match(action) && action.payload
      if (!fetched) return setStatus((before) => (before === 'loaded' ? before : 'failed'))
      setStatus('loaded')
      setSaved(fetched)
      if (!keepsChoices) setChoices([])
    },
    [dispatch],
  )

  useAppStateAwareFocusEffect(
    useCallback(() => {
      void refetch({ keepsChoices: isPromptShown.current })
      isPromptShown.current = false
    }, [refetch]),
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

  const values = choices.reduce(withDecision, saved)
  const choose = (decisions: Decision[]) => setChoices((before) => [...before, ...decisions])

  return {
    saved,
    values,
    /** No fetch has succeeded yet, so the switches do not show what is shared. */
    hasFailed: status === 'failed',
    refetch,
    choose,
    isOn: (...names: PolicyType[]) => names.some((name) => isGranted(values, name)),
    set: (names: PolicyType[], authorized: boolean) => choose(names.map((policyName) => ({ policyName, authorized }))),
    markSaved: (decision: Decision) => setSaved((before) => withDecision(before, decision)),
    /** Call before a system prompt. It makes the app inactive, then active, and that return must keep the choices. */
    expectSystemPrompt: () => void (isPromptShown.current = true),
  }
}
