import type { RootState } from '../rootReducer'

/** Whether the points table has been read, now or at an earlier start. Until then its amounts are 0. */
export const arePointsKnown = ({ pointsSystem }: RootState) => pointsSystem.pointsSystemMap.retailer_weekly > 0
