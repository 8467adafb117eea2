import { isRecord } from '../../utils/records'
import type { RootState } from '../rootReducer'

type Operation = { typePrefix: string }

/** Some reads never reject, and mark the result of a failure instead. */
export const hasFailed = (result: unknown) => isRecord(result) && result.hasFailed === true

/** Until a list has been read, an empty one does not mean "none". */
export const hasRead = ({ reads }: RootState, ...operations: Operation[]) =>
  operations.some(({ typePrefix }) => reads.succeeded.includes(typePrefix))
