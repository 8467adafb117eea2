import { useAppSelector } from '../../store/hooks'
import { useExperiment } from './useExperiment'

/** While the walls are being removed, `showOfferWalls` tells who still has offers to finish there. */
export function useShowOfferWallsExperiment() {
  const { isExperimentEnabled } = useExperiment('OFFER_WALL_REMOVAL')
  const showOfferWalls = useAppSelector((state) => state.localStorage.showOfferWalls)
  return { isOfferWallsRemovalExperimentEnabled: isExperimentEnabled, showOfferWalls }
}
