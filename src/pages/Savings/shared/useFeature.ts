import type { SavingsFeature } from '../../../api/records/features'
import { useAppSelector } from '../../../store/hooks'

/** The server's entry for this kind of savings, if it chose it for the user. */
export const useFeature = (category: SavingsFeature['category']) =>
  useAppSelector(({ feature }) => feature.features.find((entry) => entry.category === category))
