import type { PropsWithChildren } from 'react'
import { useAreAmountsAwaited } from '../../hooks/useIsAwaited'
import { TaskItemSkeleton } from '../cards/TaskItemSkeleton'

/**
 * For rows that look different without the amounts of the points table, such as a card with a figure or a bonus. A new
 * phone waits for the table, but not for ever: see `useIsAwaited`.
 */
export const AmountsView = ({ children }: PropsWithChildren) =>
  useAreAmountsAwaited() ? <TaskItemSkeleton /> : children
