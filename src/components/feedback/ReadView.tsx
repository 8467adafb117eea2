import type { ReactNode } from 'react'
import { useLoad } from '../../hooks/useLoad'
import type { ReadOperation } from '../../store/awaitRead'
import { useAppSelector, useHasRead } from '../../store/hooks'
import { isOutdated } from '../../store/pendingRequests/pendingRequestsRules'
import { TaskItemSkeleton } from '../cards/TaskItemSkeleton'
import { LoadView } from './LoadView'

type Props = {
  /** What fills the list. It is fetched at each focus, and retried. */
  read: ReadOperation<unknown, undefined>
  /** Completes "We couldn't load …". */
  what: string
  /** The list is known from an earlier start. */
  isKnown?: boolean
  /** For what goes out of date: whether the last answer still counts. */
  isCurrent?: boolean
  children: ReactNode
}

/** For a list that offers a link or a bonus while it is empty: renders it only once it has been read. */
export function ReadView({ read, what, isKnown, isCurrent, children }: Props) {
  const load = useLoad(read)
  const hasRead = useHasRead(read)
  const isOld = useAppSelector((state) => isOutdated(state, read))
  if (isCurrent ?? (hasRead || (isKnown && !isOld))) return children
  return (
    <LoadView load={load} what={what} placeholder={<TaskItemSkeleton />}>
      <TaskItemSkeleton />
    </LoadView>
  )
}
