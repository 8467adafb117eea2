import { useContext, useMemo } from 'react'
import { listingOrder } from '../../utils/retailers/listingOrder'
import { useExperiment } from '../experiments/useExperiment'
import { RoverContext } from './RoverContext'

/** The retailers on offer, then those that ACTIVE_LINK_RETAILERS adds in any cohort, then Rover's; each once. */
export function useRetailerKeys(): string[] {
  const { value } = useExperiment('ACTIVE_LINK_RETAILERS')
  const { roverRetailers } = useContext(RoverContext)
  return useMemo(() => [...new Set([...listingOrder(value), ...roverRetailers])], [value, roverRetailers])
}
