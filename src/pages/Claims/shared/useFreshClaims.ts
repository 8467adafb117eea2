import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { useLoad } from '../../../hooks/useLoad'
import { useAppDispatch } from '../../../store/hooks'
import { getPolicyAuths } from '../../../store/policyAuthorization/policyAuthorizationOperations'
import { getShouldShowAppReview, getTasks } from '../../../store/task/taskOperations'

/** Asks for what `ClaimFeed` shows, whenever the page comes to the front. The result is for `ClaimsLoadContext`. */
export function useFreshClaims() {
  const dispatch = useAppDispatch()
  const claimsLoad = useLoad(getTasks)
  useFocusEffect(
    useCallback(() => {
      void dispatch(getShouldShowAppReview())
      void dispatch(getPolicyAuths())
    }, [dispatch]),
  )
  return claimsLoad
}
