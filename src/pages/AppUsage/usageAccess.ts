import { PackageStats } from '../../native/PackageStats'
import { flashFailure } from '../../utils/flash'
import { sameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { rejectAfter } from '../../utils/timeouts'

const TIMEOUT = 5 * SECOND

async function checkOrOpenSettings() {
  if (await PackageStats.checkUsageStatsPermission()) return true
  await PackageStats.openUsageAccessSettings()
  return false
}

/** Whether usage access is granted. If not, this opens the system's settings, and the user has to press again. */
export async function requestUsageAccess() {
  const same = sameUser()
  try {
    return await rejectAfter(TIMEOUT, checkOrOpenSettings(), () => new Error('The usage access check timed out'))
  } catch {
    if (same()) flashFailure()
    return false
  }
}
