import { INITIAL_POINTS_MAP } from '../../api/records/defaults'
import type { PointsSystemMap } from '../../api/records/pointsSystem'

/** The keys of the points table that hold a single amount. */
export type RewardAction = Exclude<
  keyof PointsSystemMap,
  'transaction' | 'linked_account_transaction' | 'scan_volume_bonus'
>

type Points = { pointsSystem: { pointsSystemMap: Partial<PointsSystemMap> } }

/** Whether the points table has been read, now or at an earlier start. Until then it is the initial one, all zeros. */
export const arePointsKnown = ({ pointsSystem }: Points) => pointsSystem.pointsSystemMap !== INITIAL_POINTS_MAP

/** Undefined until the table has been read. An amount that the server leaves out is 0. */
export const amountOf = (state: Points, action: RewardAction) =>
  arePointsKnown(state) ? (state.pointsSystem.pointsSystemMap[action] ?? 0) : undefined
