import { useEffect } from 'react'
import { FormButton } from '../../components/buttons/FormButton'
import { IconTile } from '../../components/icons/IconTile'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { CustomText } from '../../components/text/CustomText'
import { PurpleText } from '../../components/text/PurpleText'
import { useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { getCurrentUser } from '../../store/auth/authOperations'
import { fresh } from '../../store/freshFetch'
import { useAppDispatch } from '../../store/hooks'
import { theme } from '../../theme/theme'
import { useRewardPoints } from './useRewardPoints'

const SENTENCE = { fontFamily: theme.FONT_FAMILY_MEDIUM, fontSize: 18, lineHeight: 26 }

export function LocationRewardsSuccess() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const press = useOnePress()
  const points = useRewardPoints()

  // The partner has paid the points on the server.
  useEffect(() => {
    void dispatch(fresh(getCurrentUser()))
  }, [dispatch])

  return (
    <SuccessPage
      picture={<IconTile name="thumbs-up-outline" color="white" />}
      message={
        <CustomText style={SENTENCE}>
          You just earned<PurpleText>{` ${points} pts `}</PurpleText>from Location Rewards!
        </CustomText>
      }
      footer={<FormButton isPrimary title="Close" onPress={press(stack.goBack)} />}
    />
  )
}
