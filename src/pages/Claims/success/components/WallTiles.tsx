import { useShowOfferWallsExperiment } from '../../../../hooks/experiments/useShowOfferWallsExperiment'
import { useAppSelector } from '../../../../store/hooks'
import { WallTileRow } from '../../../Offers/shared/WallTileRow'

/** The two partner walls, for a user to whom we have no games of our own to offer. */
export function WallTiles({ size = 'small' }: { size?: 'small' | 'half' }) {
  const hasGames = useAppSelector((state) => state.offers.games.length > 0)
  const { isOfferWallsRemovalExperimentEnabled } = useShowOfferWallsExperiment()
  return hasGames || isOfferWallsRemovalExperimentEnabled ? null : <WallTileRow size={size} />
}
