import { wholePoints } from '../../utils/points'
import { useExperiment } from './useExperiment'

type DoorDashOffer = { cohort: string; pointValue: number }

/** The cohorts are "ALWAYS_MORE" and "MORE_ON_FIX". */
export function useDoordashLinkPointsExperiment() {
  const { isExperimentEnabled, cohortName, value } = useExperiment('DOORDASH_LINK_POINTS')
  return { cohort: cohortName, isExperimentEnabled, pointValue: wholePoints(value) }
}

/** What DoorDash pays in place of the weekly points. Undefined for other shops, and for most people. */
export function doorDashPointsOf(retailer: string, { cohort, pointValue }: DoorDashOffer, { isRepair = false } = {}) {
  const paysMore = cohort === 'ALWAYS_MORE' || (isRepair && cohort === 'MORE_ON_FIX')
  return retailer === 'door_dash' && paysMore ? pointValue : undefined
}

export const useDoorDashPoints = (retailer: string) => doorDashPointsOf(retailer, useDoordashLinkPointsExperiment())
