import { getCurrentUser } from '../../store/auth/authOperations'
import { useHasRead } from '../../store/hooks'
import { verifyAndLogin } from '../../store/phoneVerification/phoneVerificationOperations'
import { useLoad } from '../useLoad'

/**
 * A start of the app does not know the user's cohorts yet. For a page that would show something false until they come:
 * reads them, and returns the state of that read for a `LoadView`; nothing once they are known.
 */
export function useCohortsLoad() {
  const areKnown = useHasRead(getCurrentUser, verifyAndLogin)
  const load = useLoad(getCurrentUser, { enabled: !areKnown })
  return areKnown ? undefined : load
}
