import { useState, type PropsWithChildren } from 'react'
import { StyleSheet } from 'react-native'
import { useLoad } from '../../hooks/useLoad'
import { useAppSelector } from '../../store/hooks'
import { getPointsSystemMap } from '../../store/pointsSystem/pointsSystemOperations'
import { arePointsKnown } from '../../store/pointsSystem/pointsSystemRules'
import { theme } from '../../theme/theme'
import { TaskItemSkeleton } from '../cards/TaskItemSkeleton'
import { Spinner } from './Spinner'

/**
 * For what names an amount of the points table: a row, or with `isPage` the content of a page. A new phone waits for the
 * table. Without an answer for 8 seconds, or after a failure, the children show all the same: `amountText` and
 * `weeklyText` then leave the amounts out.
 */
export function AmountsView({ isPage, children }: PropsWithChildren<{ isPage?: boolean }>) {
  const areKnown = useAppSelector(arePointsKnown)
  const { status } = useLoad(getPointsSystemMap, { enabled: !areKnown })
  const [hasWaited, setHasWaited] = useState(areKnown)
  if (!hasWaited && (areKnown || status !== 'loading')) setHasWaited(true)
  if (hasWaited) return children
  return isPage ? <Spinner size="large" style={styles.page} /> : <TaskItemSkeleton />
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: theme.PRIMARY_BACKGROUND_COLOR } })
