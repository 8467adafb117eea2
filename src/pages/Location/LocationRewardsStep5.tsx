import { FormButton } from '../../components/buttons/FormButton'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { useConsentPosts } from '../../hooks/useConsentPosts'
import { useAppDispatch } from '../../store/hooks'
import { startLocationTracking } from '../../store/location/locationTracking'
import { sameUser } from '../../utils/sameUser'
import { useSetupStep } from './useSetupStep'

export function LocationRewardsStep5() {
  const { isWorking, press, leave, saveExitFlags } = useSetupStep()
  const { post } = useConsentPosts()
  const dispatch = useAppDispatch()

  async function finish() {
    const same = sameUser()
    saveExitFlags()
    await post([{ policyName: 'precise_geo_data', authorized: true }])
    if (!same()) return
    void dispatch(startLocationTracking())
    await leave()
  }

  return (
    <SuccessPage
      message="You completed the first big step to earning Location Rewards."
      footer={<FormButton isPrimary title="Finish" loading={isWorking} onPress={press(finish)} />}
    />
  )
}
