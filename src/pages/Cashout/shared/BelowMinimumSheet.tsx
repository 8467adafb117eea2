import type { RefObject } from 'react'
import { Sheet, type SheetHandle } from '../../../components/sheets/Sheet'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { CashoutNudgeCardContent } from './CashoutNudgeCardContent'

type Props = { ref: RefObject<SheetHandle | null>; isEarningsPageExperimentEnabled?: boolean }

/** In the earnings page's style it is shorter, and has a title instead of the handle. */
export function BelowMinimumSheet({ ref, isEarningsPageExperimentEnabled = false }: Props) {
  const { isExperimentEnabled: hasGames } = useExperiment('NATIVE_OFFERS')
  // The games arrive later and must not move the sheet. Without them it is as high as its content.
  const heightWithGames = isEarningsPageExperimentEnabled ? 500 : 680
  return (
    <Sheet
      ref={ref}
      label="Cash Out Limit"
      header={isEarningsPageExperimentEnabled ? 'title' : 'cross'}
      height={hasGames ? heightWithGames : undefined}
      drag={isEarningsPageExperimentEnabled ? 'none' : 'top'}
    >
      <CashoutNudgeCardContent
        closeBottomSheet={() => ref.current?.close()}
        isEarningsPageExperimentEnabled={isEarningsPageExperimentEnabled}
      />
    </Sheet>
  )
}
