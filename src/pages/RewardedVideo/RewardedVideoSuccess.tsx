import { useNavigation } from '@react-navigation/native'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { TitleBar } from '../../components/layout/TitleBar'
import { Picture } from '../../components/pictures/Picture'
import { CustomText } from '../../components/text/CustomText'
import { PurpleText } from '../../components/text/PurpleText'
import { useParams } from '../../hooks/navigation'
import { RewardedVideoListItem } from './components/RewardedVideoListItem'
import { RewardedVideoStreakTaskItemPlacement } from './shared/RewardedVideoStreakTaskItem'
import { useRewardAmount } from './useDailyAds'

export function RewardedVideoSuccess() {
  const navigation = useNavigation()
  const { placement, merchantName } = useParams<'RewardedVideoSuccess'>()
  const amount = useRewardAmount(placement)

  return (
    <SuccessPage
      header={<TitleBar onClose={() => navigation.navigate('Home')} />}
      picture={<Picture name="check" size={120} />}
      message={
        <CustomText>
          You just claimed <PurpleText>{amount} PTS</PurpleText> {merchantName && `from your ${merchantName} visit!`}
        </CustomText>
      }
      footer={<RewardedVideoListItem placement={RewardedVideoStreakTaskItemPlacement.SUCCESS} />}
    />
  )
}
