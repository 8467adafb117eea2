import { nativeModule } from './nativeModule'

/** Firebase crash reporting. */
export interface CrashLog {
  /** Call it through `logToCrashLog`. */
  log(line: string): void
  setUserId(userId: string): Promise<void>
}

export const CrashLog = nativeModule<CrashLog>('CrashLog')
