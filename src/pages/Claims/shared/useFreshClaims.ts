import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { useAppDispatch } from '../../../store/hooks'
import { getPolicyAuths } from '../../../store/policyAuthorization/policyAuthorizationOperations'
import { getShouldShowAppReview, getTasks } from '../../../store/task/taskOperations'

/** Asks for what `ClaimFeed` shows, whenever the page comes to the front. */
export function useFreshClaims() {
  const dispatch = useAppDispatch()
  useFocusEffect(
    useCallback(() => {
      void dispatch(getTasks())
      void dispatch(getShouldShowAppReview())
      void dispatch(getPolicyAuths())
    }, [dispatch]),
  )
}
