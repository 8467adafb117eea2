import type { ReactNode } from 'react'
import { useAppSelector } from '../../store/hooks'
import { getPointsSystemMap } from '../../store/pointsSystem/pointsSystemOperations'
import { ReadView } from './ReadView'

type Props = {
  /** Completes "We couldn't load …". */
  what: string
  children: ReactNode
}

/** For content that says what the points table pays: on a new phone it renders only once the table has been read. */
export function AmountsView({ what, children }: Props) {
  const areStored = useAppSelector((state) => state.pointsSystem.pointsSystemMap.retailer_weekly > 0)
  if (areStored) return children
  return (
    <ReadView read={getPointsSystemMap} what={what}>
      {children}
    </ReadView>
  )
}
