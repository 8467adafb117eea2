import { messageOf } from '../api/ApiError'
import { CrashLog } from '../native/CrashLog'
import { UserLeftError } from '../utils/sameUser'

/** Adds a breadcrumb to the next crash report: "Network Error| logFirebaseEvent". Never throws. */
export function logToCrashLog(failure: unknown, where: string) {
  try {
    CrashLog.log(`${messageOf(failure)}| ${where}`)
  } catch {
    // There is nowhere left to report this.
  }
}

/**
 * Starts a partner call synchronously. If it throws or rejects, the error goes to the crash log, unless it is only a
 * log-out.
 */
export async function guarded(where: string, call: () => unknown): Promise<void> {
  try {
    await call()
  } catch (failure) {
    if (!(failure instanceof UserLeftError)) logToCrashLog(failure, where)
  }
}
