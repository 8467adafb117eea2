import { messageOf } from '../api/ApiError'
import { CrashLog } from '../native/CrashLog'

/** Leaves a line for whoever reads the next crash report: "Network Error| logFirebaseEvent". Never throws. */
export function logToCrashLog(failure: unknown, where: string) {
  try {
    CrashLog.log(`${messageOf(failure)}| ${where}`)
  } catch {
    // There is nobody left to tell.
  }
}

/** Starts a partner's call at once. Whether it throws or rejects, the failure ends in the crash log. */
export async function guarded(where: string, call: () => unknown): Promise<void> {
  try {
    await call()
  } catch (failure) {
    logToCrashLog(failure, where)
  }
}
