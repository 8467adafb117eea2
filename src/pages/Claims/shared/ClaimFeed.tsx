import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { useAppDispatch } from '../../../store/hooks'
import { getPolicyAuths } from '../../../store/policyAuthorization/policyAuthorizationOperations'
import { getShouldShowAppReview, getTasks } from '../../../store/task/taskOperations'
import { useConnectionErrors } from '../../Connections/shared/useConnectionErrors'
import { useErrorSessionRestoration } from '../../Connections/shared/useErrorSessionRestoration'
import { StackedClaimFeedFrame } from '../components/StackedClaimFeedFrame'
import { useClaims } from '../useClaims'

/** The claims block of Home. It asks for the tasks anew whenever Home comes to the front. */
export function ClaimFeed({ onCashoutInfoClick }: { onCashoutInfoClick: () => void }) {
  const dispatch = useAppDispatch()
  const { errors, errorSummary } = useConnectionErrors()
  const claims = useClaims({ connectionErrors: errors, errorSummary })
  useErrorSessionRestoration(errors)

  useFocusEffect(
    useCallback(() => {
      void dispatch(getTasks())
      void dispatch(getShouldShowAppReview())
      void dispatch(getPolicyAuths())
    }, [dispatch]),
  )

  return <StackedClaimFeedFrame claims={claims} onCashoutInfoClick={onCashoutInfoClick} />
}
