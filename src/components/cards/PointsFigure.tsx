import { taskItemStyles } from '../../theme/taskItemStyles'
import { os } from '../../utils/platform'
import { CustomText } from '../text/CustomText'

/** What a card pays, for the `pointsColumn` at its left. */
export function PointsFigure({ points }: { points: number }) {
  const fontSize = points > 99 ? 18 : os === 'android' ? 25 : 28
  return (
    <>
      <CustomText style={[taskItemStyles.claimPoints, { fontSize }]}>{points}</CustomText>
      <CustomText style={taskItemStyles.claimPointsText}>PTS</CustomText>
    </>
  )
}
