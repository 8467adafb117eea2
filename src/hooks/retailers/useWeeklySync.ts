import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { WEEKLY_SYNC_REWARD } from '../../utils/retailers/retailerLinks'
import { useDataDividendCallback } from '../useDataDividendCallback'
import { startMicroblinkSync } from './microblinkRuns'

/** Starts a Microblink retailer's weekly sync, behind the consent gate. It promises points only once a week. */
export function useWeeklySync(retailer: string, lookbackDays: () => number) {
  const dispatch = useAppDispatch()
  const wasPaid = useAppSelector((state) => state.linkedAccount.linkedRetailers[retailer]?.hasEarnedWeeklyBonus)
  const reward = wasPaid ? 0 : WEEKLY_SYNC_REWARD
  return useDataDividendCallback(() =>
    dispatch(startMicroblinkSync({ retailer, reward, lookbackPeriod: lookbackDays() })),
  )
}
