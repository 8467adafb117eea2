import { taskItemStyles } from '../../theme/taskItemStyles'
import { os } from '../../utils/platform'
import { groupedPoints } from '../../utils/points'
import { CustomText } from '../text/CustomText'

/** What a card pays, for the `pointsColumn` at its left. `text` is another way to write it. */
export function PointsFigure({ points, text = groupedPoints(points) }: { points: number; text?: string }) {
  const fontSize = points > 99 ? 18 : os === 'android' ? 25 : 28
  return (
    <>
      <CustomText style={[taskItemStyles.claimPoints, { fontSize }]}>{text}</CustomText>
      <CustomText style={taskItemStyles.claimPointsText}>PTS</CustomText>
    </>
  )
}
