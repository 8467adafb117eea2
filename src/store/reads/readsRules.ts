import { isRecord } from '../../utils/records'
import type { RootState } from '../rootReducer'

export type Operation = { typePrefix: string }

/** Some reads never reject, and mark the result of a failure instead. */
export const isFailure = (result: unknown) => isRecord(result) && result.hasFailed === true

/** Whether one of the operations has succeeded. Until a list has been read, an empty one does not mean "none". */
export const hasRead = ({ reads }: RootState, ...operations: Operation[]) =>
  operations.some(({ typePrefix }) => reads.succeeded.includes(typePrefix))

/** Whether the operation's last run has failed. */
export const hasFailed = ({ reads }: RootState, { typePrefix }: Operation) => reads.failed.includes(typePrefix)
