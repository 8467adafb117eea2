import { DrawerActions, useNavigation } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import type { CustomPolicy, PolicyType } from '../../api/records/consents'
import { flashUnsaved } from '../../hooks/useConsentPosts'
import { useAppDispatch } from '../../store/hooks'
import { actionOf, trackConsent } from '../../store/policyAuthorization/consentEvents'
import { recordConsents } from '../../store/policyAuthorization/policyAuthorizationOperations'
import type { Decision } from '../../store/policyAuthorization/policyAuthorizationRules'
import { showFlash } from '../../utils/flash'
import { sameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import { changedConsents, changedStudies, switchedOff } from './draftRules'
import type { ConsentDraft } from './useConsentDraft'
import { useWhenLeft } from './useWhenLeft'

/** The posts go on after it. */
const LEAVE_AFTER = 3 * SECOND

const NOT_SAVED = "We couldn't save all your choices. Please check them in “Data Dividends & Controls”."

/** Unlinks a source besides the consents. Resolves with false when that has failed. */
type Unlink = () => Promise<boolean>

type Exit = { unlink?: Unlink; leave?: () => void }

type Options = {
  /** Names the page in the events. */
  source: string
  /** The consents, in the order in which they are saved. */
  names: readonly PolicyType[]
  /** While a source is switched off and not unlinked yet. */
  unlink?: Unlink
}

/** Saves a control centre at its own exits, and whichever way it is left, at least what was switched off. */
export function useSaveAndLeave(draft: ConsentDraft, { source, names, unlink: unlinkSwitchedOff }: Options) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const [isSaving, setSaving] = useState(false)
  const wasLeft = useRef(false)

  function trackStudy({ customPolicyId: policyId, name: policyName, authorized }: CustomPolicy) {
    analytics.trackWithProperties('Custom Health Opt In', {
      policyName,
      policyId,
      source,
      action: actionOf(authorized),
    })
  }

  /** Shows one message for all that could not be saved. */
  async function save(unlink?: Unlink, select?: typeof switchedOff) {
    const same = sameUser()
    const { before, after, settle } = draft.takeChoices(select)
    const consents = changedConsents(before, after, names)
    const studies = changedStudies(before, after)
    for (const decision of consents) trackConsent(decision, source)
    const unlinking = unlink?.()
    studies.forEach(trackStudy)

    const decisions: Decision[] = [
      ...consents,
      ...studies.map(({ customPolicyId, authorized }) => ({ policyId: customPolicyId, authorized })),
    ]
    const outcomes = await Promise.all(decisions.map((decision) => dispatch(recordConsents([decision]))))
    const unsaved = decisions.filter((_, index) => !outcomes[index])
    const hasUnlinkFailed = (await unlinking) === false
    if (!same()) return
    settle()
    // It may show long after the page was left.
    if (unsaved.some(({ authorized }) => authorized)) showFlash({ message: NOT_SAVED, type: 'danger' })
    else if (hasUnlinkFailed || unsaved.length > 0) flashUnsaved(unsaved)
  }

  useWhenLeft(() => {
    wasLeft.current = true
    void save(unlinkSwitchedOff, switchedOff)
  }, draft.isPromptShown)

  const openSidebar = () => navigation.dispatch(DrawerActions.openDrawer())

  async function saveAndLeave({ unlink, leave = openSidebar }: Exit = {}) {
    const same = sameUser()
    wasLeft.current = false
    setSaving(true)
    const saving = save(unlink)
    await waitAtMost(LEAVE_AFTER, saving)
    if (!same()) return
    setSaving(false)
    // What was switched meanwhile, unless the user has left another way.
    const savingTheRest = wasLeft.current ? undefined : save()
    void Promise.all([saving, savingTheRest]).then(() => (same() ? draft.refetch() : undefined))
    if (navigation.isFocused()) leave()
  }

  return { isSaving, saveAndLeave }
}
