// oxlint-disable-next-line no-restricted-imports
import { Text as CustomText, View } from 'react-native'
import { useAppSelector } from '../../store/hooks'
import { groupedPoints } from '../../utils/points'

export function Home() {
  const points = useAppSelector((state) => state.auth.currentUser.points)
  return (
    <View>
      <CustomText>{groupedPoints(points)} PTS</CustomText>
    </View>
  )
}
