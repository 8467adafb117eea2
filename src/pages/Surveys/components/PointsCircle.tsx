import { View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { surveyStyles } from '../surveyStyles'

/** Three digits fit at full size. */
const fontSizeOf = (points: number) => Math.min(45, Math.floor(140 / String(points).length))

export function PointsCircle({ points }: { points: number }) {
  return (
    <View style={surveyStyles.pointsContainer}>
      <CustomText style={[surveyStyles.amountText, { fontSize: fontSizeOf(points) }]}>{points}</CustomText>
      <CustomText style={surveyStyles.ptsText}>PTS</CustomText>
    </View>
  )
}
