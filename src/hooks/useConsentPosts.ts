import { useState } from 'react'
import type { PolicyAuth } from '../api/records/consents'
import { useAppDispatch } from '../store/hooks'
import { recordConsents } from '../store/policyAuthorization/policyAuthorizationOperations'
import type { Decision } from '../store/policyAuthorization/policyAuthorizationRules'
import { flashFailure, showFlash } from '../utils/flash'
import { sameUser } from '../utils/sameUser'
import { SECOND } from '../utils/time'
import { waitAtMost } from '../utils/timeouts'

/** How long a press waits for the server. The posts go on, and a refusal holds without them. */
const GRANT_TIMEOUT = 20 * SECOND
const REFUSAL_TIMEOUT = 4 * SECOND

const NO_ANSWER = 'This takes longer than usual. Please check your connection and try again.'

const isGrant = ({ authorized }: Decision) => authorized

/** For decisions that the server has not recorded. Refusals need no second press. */
export function flashUnsaved(decisions: Decision[]) {
  if (decisions.some(isGrant)) flashFailure()
  else showFlash({ message: "Your choice counts from now on. We'll keep trying to save it to your account." })
}

/**
 * Posts the consent decisions of one press. `post` returns whether all were recorded, and shows a message if not. With
 * `goesOn` the page leads on in any case, so that nobody is asked to press again.
 */
export function useConsentPosts({ goesOn = false } = {}) {
  const dispatch = useAppDispatch()
  const [underWay, setUnderWay] = useState<'grant' | 'refusal'>()

  async function post<Made extends PolicyAuth>(decisions: Made[], beforeEach?: (decision: Made) => void) {
    const same = sameUser()
    const hasGrant = decisions.some(isGrant)
    setUnderWay(hasGrant ? 'grant' : 'refusal')
    for (const decision of decisions) beforeEach?.(decision)
    const posting = dispatch(recordConsents(decisions))
    const areAllRecorded = await waitAtMost(hasGrant ? GRANT_TIMEOUT : REFUSAL_TIMEOUT, posting)
    if (!same()) return false
    setUnderWay(undefined)
    if (hasGrant && goesOn) return areAllRecorded === true
    if (hasGrant && areAllRecorded === undefined) showFlash({ message: NO_ANSWER })
    else if (!areAllRecorded) flashUnsaved(decisions)
    return areAllRecorded === true
  }

  return { post, isGranting: underWay === 'grant', isDeclining: underWay === 'refusal' }
}
