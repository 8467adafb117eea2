import { os } from '../../utils/platform'
import { isRecord } from '../../utils/records'
import type { RootState } from '../rootReducer'

const NONE: readonly string[] = []

/** The retailers that Rover serves in place of Microblink. The list holds in every cohort, "control" too. */
export function roverRetailersOf({ experiment }: RootState): readonly string[] {
  const value = experiment.experimentsV2[os === 'ios' ? 'ROVER_RETAILERS_IOS' : 'ROVER_RETAILERS_ANDROID']?.value
  return isRecord(value) && Array.isArray(value.retailers) ? value.retailers : NONE
}

/** According to the partner that serves the retailer. */
export function isRetailerLinked(state: RootState, retailer: string): boolean {
  const { linkedRetailers, roverLinkedRetailers } = state.linkedAccount
  const retailers = roverRetailersOf(state).includes(retailer) ? roverLinkedRetailers : linkedRetailers
  return retailers[retailer]?.status === 'LINKED'
}
