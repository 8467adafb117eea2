import { door } from './door'

/** Firebase crash reporting. */
export interface CrashLog {
  /** Call it through `logToCrashLog`. */
  log(line: string): void
  setUserId(userId: string): Promise<void>
}

export const CrashLog = door<CrashLog>('CrashLog')
