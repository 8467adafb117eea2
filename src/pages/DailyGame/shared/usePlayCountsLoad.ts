import { useZuviGameExperiment } from '../../../hooks/experiments/useZuviGameExperiment'
import { useLoad } from '../../../hooks/useLoad'
import { getOffers } from '../../../store/offers/offersOperations'
import { getPlayCounts } from '../../../store/zuviGame/zuviGameOperations'
import { useHasNativeOffers } from '../../Offers/shared/useOffersOnFocus'

/** Keeps the day's play counts current. They come with the offers, which not every player is shown. */
export const usePlayCountsLoad = () =>
  useLoad(useHasNativeOffers() ? getOffers : getPlayCounts, { enabled: useZuviGameExperiment().zuviGameEnabled })
