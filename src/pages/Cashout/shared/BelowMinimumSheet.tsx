import type { RefObject } from 'react'
import { Sheet, type SheetHandle } from '../../../components/Sheet'
import { CashoutNudgeCardContent } from './CashoutNudgeCardContent'

type Props = { ref: RefObject<SheetHandle | null>; isEarningsPageExperimentEnabled?: boolean }

/** With the earnings page's look it is lower, and has a close button in place of the grip. */
export function BelowMinimumSheet({ ref, isEarningsPageExperimentEnabled = false }: Props) {
  return (
    <Sheet
      ref={ref}
      label="Cash Out Limit"
      height={isEarningsPageExperimentEnabled ? 500 : 680}
      drag={isEarningsPageExperimentEnabled ? 'none' : 'top'}
    >
      <CashoutNudgeCardContent
        closeBottomSheet={() => ref.current?.close()}
        isEarningsPageExperimentEnabled={isEarningsPageExperimentEnabled}
      />
    </Sheet>
  )
}
