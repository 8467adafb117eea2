import { useConnectionErrors } from '../../Connections/shared/useConnectionErrors'
import { useErrorSessionRestoration } from '../../Connections/shared/useErrorSessionRestoration'
import { StackedClaimFeedFrame } from '../components/StackedClaimFeedFrame'
import { useClaims } from '../useClaims'

/** The claims block of Home. Its page keeps it fresh with `useFreshClaims`. */
export function ClaimFeed({ onCashoutInfoClick }: { onCashoutInfoClick: () => void }) {
  const { errors, errorSummary } = useConnectionErrors()
  const claims = useClaims({ connectionErrors: errors, errorSummary })
  useErrorSessionRestoration(errors)

  return <StackedClaimFeedFrame claims={claims} onCashoutInfoClick={onCashoutInfoClick} />
}
