import type { ReadOperation } from '../store/awaitRead'
import { useHasRead } from '../store/hooks'
import { useLoad } from './useLoad'

/** Loads a list at each focus. True until it is known for the first time, for 8 seconds at most. */
export function useFirstLoad(read: ReadOperation<unknown, undefined>) {
  const { status } = useLoad(read)
  return !useHasRead(read) && status === 'loading'
}
