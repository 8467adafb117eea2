import { FormButton } from '../../components/buttons/FormButton'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { CustomText } from '../../components/text/CustomText'
import { PurpleText } from '../../components/text/PurpleText'
import { useConsentPosts } from '../../hooks/useConsentPosts'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { hasRefusedLocation } from '../../store/location/locationRules'
import { startLocationTracking } from '../../store/location/locationTracking'
import { groupedPoints } from '../../utils/points'
import { sameUser } from '../../utils/sameUser'
import { useSetupStep } from './useSetupStep'

export function LocationRewardsStep5() {
  const { isOnboarding, incentive, isWorking, press, leave, saveExitFlags } = useSetupStep()
  const hasEarnedBonus = useAppSelector((state) => state.location.hasEarnedActivationBonus)
  const { post } = useConsentPosts()
  const dispatch = useAppDispatch()
  const wasRefused = useAppSelector(hasRefusedLocation)

  async function finish() {
    const same = sameUser()
    saveExitFlags()
    await post([{ policyName: 'precise_geo_data', authorized: true }])
    if (!same()) return
    // A grant that follows a refusal starts the tracking by itself.
    if (!wasRefused) void dispatch(startLocationTracking())
    await leave()
  }

  return (
    <SuccessPage
      message={
        incentive > 0 && !isOnboarding && hasEarnedBonus ? (
          <CustomText>
            You earned <PurpleText>{groupedPoints(incentive)} pts</PurpleText> from your first location reward. Visit
            more locations to earn more!
          </CustomText>
        ) : (
          'You completed the first big step to earning Location Rewards.'
        )
      }
      footer={<FormButton isPrimary title="Finish" loading={isWorking} onPress={press(finish)} />}
    />
  )
}
