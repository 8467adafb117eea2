import { useState } from 'react'
import type { PolicyAuth } from '../api/records/consents'
import { useAppDispatch } from '../store/hooks'
import { recordConsents } from '../store/policyAuthorization/policyAuthorizationOperations'
import { flashFailure } from '../utils/flash'
import { sameUser } from '../utils/sameUser'

/** Posts the consent decisions of one press. `post` returns whether all were recorded, and shows an error if not. */
export function useConsentPosts() {
  const dispatch = useAppDispatch()
  const [underWay, setUnderWay] = useState<PolicyAuth>()

  async function post<Decision extends PolicyAuth>(decisions: Decision[], beforeEach?: (decision: Decision) => void) {
    const same = sameUser()
    let areAllRecorded = true
    for (const decision of decisions) {
      setUnderWay(decision)
      beforeEach?.(decision)
      if (!(await dispatch(recordConsents([decision])))) areAllRecorded = false
      if (!same()) return false
    }
    setUnderWay(undefined)
    if (!areAllRecorded) flashFailure()
    return areAllRecorded
  }

  return { post, isGranting: underWay?.authorized === true, isDeclining: underWay?.authorized === false }
}
