import { useContext, useMemo } from 'react'
import { useDoordashLinkPointsExperiment } from '../../hooks/experiments/useDoordashLinkPointsExperiment'
import { useErrorCardDesignExperiment } from '../../hooks/experiments/useErrorCardDesignExperiment'
import { useNewClaimErrorFlowsExperiment } from '../../hooks/experiments/useNewClaimErrorFlowsExperiment'
import { RoverContext } from '../../hooks/retailers/RoverContext'
import { useRetailersCanDoChunk } from '../../hooks/retailers/useRetailersCanDoChunk'
import { useAppSelector } from '../../store/hooks'
import { brokenRetailers } from '../Connections/shared/connectionErrors'
import { createClaims } from './createClaims'
import type { ErrorInputs } from './errorClaims'
import type { StackedClaim } from './stackedClaim'
import { claimableTasks } from './taskRules'
import { useLocationVideo } from './useLocationVideo'

/** Gathers everything that can put a card into the deck. */
export function useClaims(errors: Pick<ErrorInputs, 'connectionErrors' | 'errorSummary'>): StackedClaim[] {
  const currentTasks = useAppSelector((state) => state.task.currentTasks)
  const shouldAskDataPermissions = useAppSelector((state) => state.task.shouldAskDataPermissions)
  const shouldShowAppReview = useAppSelector((state) => state.task.shouldShowAppReview)
  const linkedRetailers = useAppSelector((state) => state.linkedAccount.linkedRetailers)
  const roverLinkedRetailers = useAppSelector((state) => state.linkedAccount.roverLinkedRetailers)
  const { weeklyErrorEarnings, ineligibleRetailers } = useAppSelector((state) => state.retailerErrorExperiment)
  const retailerWeeklyBonus = useAppSelector((state) => state.pointsSystem.pointsSystemMap.retailer_weekly)
  const experimentsV2 = useAppSelector((state) => state.experiment.experimentsV2)
  const { roverRetailers } = useContext(RoverContext)
  const [, chunkRetailers] = useRetailersCanDoChunk()
  const { isReVerify } = useErrorCardDesignExperiment()
  const { isConsolidated, isClaimsNotErrors } = useNewClaimErrorFlowsExperiment()
  const doordashExperiment = useDoordashLinkPointsExperiment()
  const locationVideoData = useLocationVideo()
  const tasks = useMemo(() => claimableTasks(currentTasks), [currentTasks])

  return createClaims({
    ...errors,
    tasks,
    shouldAskDataPermissions,
    shouldShowAppReview,
    locationVideoData,
    chunkSyncTasks: chunkRetailers
      .filter((retailerId) => !roverRetailers.includes(retailerId))
      .map((retailerId) => ({
        retailerId,
        lastSyncDate: linkedRetailers[retailerId]?.lastRefreshDate,
        isSyncing: linkedRetailers[retailerId]?.isSyncing,
      })),
    brokenRetailerIds: brokenRetailers(linkedRetailers, roverLinkedRetailers, roverRetailers),
    experimentsLoaded: Object.keys(experimentsV2).length > 0,
    isReVerify,
    isConsolidated,
    isClaimsNotErrors,
    weeklyErrorEarnings,
    ineligibleRetailers,
    retailerWeeklyBonus,
    doordashExperiment,
  })
}
