import { useConnectionErrors } from '../../Connections/shared/useConnectionErrors'
import { useErrorSessionRestoration } from '../../Connections/shared/useErrorSessionRestoration'
import { StackedClaimFeedFrame } from '../components/StackedClaimFeedFrame'
import { useClaims } from '../useClaims'

/** Home's claims block. Its page fetches the data with `useFreshClaims`. */
export function ClaimFeed({ onCashoutInfoClick }: { onCashoutInfoClick: () => void }) {
  const { errors, errorSummary } = useConnectionErrors()
  const claims = useClaims({ connectionErrors: errors, errorSummary })
  useErrorSessionRestoration(errors)

  return <StackedClaimFeedFrame claims={claims} onCashoutInfoClick={onCashoutInfoClick} />
}
