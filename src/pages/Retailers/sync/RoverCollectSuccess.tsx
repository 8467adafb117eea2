import { useNavigation } from '@react-navigation/native'
import { FormButton } from '../../../components/buttons/FormButton'
import { SuccessPage } from '../../../components/layout/SuccessPage'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { PurpleText } from '../../../components/text/PurpleText'
import { useParams } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'

export function RoverCollectSuccess() {
  const navigation = useNavigation()
  const press = useOnePress()
  const { reward } = useParams<'RoverCollectSuccess'>()
  const isLoading = useAppSelector((state) => state.linkedAccount.isLoading)

  return (
    <SuccessPage
      picture={<Picture name="receipt" size={140} />}
      title="Receipts Synced!"
      message={
        reward ? (
          <CustomText>
            You earned <PurpleText>{reward} pts!</PurpleText>
          </CustomText>
        ) : (
          '7 days until your next reward for syncing!'
        )
      }
      footer={<FormButton isPrimary title="Done" disabled={isLoading} onPress={press(navigation.goBack)} />}
    />
  )
}
