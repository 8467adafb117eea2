import { DrawerActions, useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import type { PolicyType } from '../../api/records/consents'
import { useAppDispatch } from '../../store/hooks'
import { trackConsent } from '../../store/policyAuthorization/consentEvents'
import { recordConsents } from '../../store/policyAuthorization/policyAuthorizationOperations'
import type { Decision } from '../../store/policyAuthorization/policyAuthorizationRules'
import { flashFailure } from '../../utils/flash'
import { sameUser } from '../../utils/sameUser'
import { changedConsents } from './draftRules'
import type { ConsentDraft } from './useConsentDraft'

/** Sends one change, and tells whether the server took it. */
type SaveStep = () => Promise<boolean>

/** The exits of a control centre. `source` names the page in the events. */
export function useSaveAndLeave(draft: ConsentDraft, source: string) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const [isSaving, setSaving] = useState(false)

  async function record(decision: Decision) {
    const isRecorded = await dispatch(recordConsents([decision]))
    // The refetch may fail, and the next save must still compare with what the server holds.
    if (isRecorded) draft.markSaved(decision)
    return isRecorded
  }

  const consentSteps = (names: readonly PolicyType[]): SaveStep[] =>
    changedConsents(draft.saved, draft.values, names).map((decision) => () => {
      trackConsent(decision, source)
      return record(decision)
    })

  const openSidebar = () => navigation.dispatch(DrawerActions.openDrawer())

  /** Runs the steps one after the other, also after one has failed, and shows one error for all of them. */
  async function saveAndLeave(steps: SaveStep[], leave = openSidebar) {
    const same = sameUser()
    let areAllSaved = true
    setSaving(true)
    for (const step of steps) {
      if (!(await step())) areAllSaved = false
      if (!same()) return
    }
    setSaving(false)
    if (!areAllSaved) flashFailure()
    void draft.refetch()
    if (navigation.isFocused()) leave()
  }

  return { isSaving, record, consentSteps, saveAndLeave }
}
