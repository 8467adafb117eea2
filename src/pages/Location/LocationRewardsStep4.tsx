import { useAppDispatch } from '../../store/hooks'
import { storeActivation } from '../../store/location/locationActivation'
import { startLocationOffers } from '../../store/location/locationTracking'
import { flashFailure } from '../../utils/flash'
import { SampleOfferScene } from './components/OfferScenes'
import { SetupPage } from './components/SetupPage'
import { useRewardPoints } from './useRewardPoints'
import { shownStepNumber, useSetupStep } from './useSetupStep'

export function LocationRewardsStep4() {
  const { press, goOn, track } = useSetupStep()
  const dispatch = useAppDispatch()
  const points = useRewardPoints()

  async function activate() {
    track('Enable Inmarket Location Rewards')
    try {
      await storeActivation()
    } catch {
      return flashFailure()
    }
    void dispatch(startLocationOffers())
    await goOn('LocationRewardsStep5')
  }

  return (
    <SetupPage
      stepText={`Step ${shownStepNumber(4)}: Open Zuvi to view offer and earn ${points} pts`}
      onContinue={press(activate)}
    >
      <SampleOfferScene points={points} />
    </SetupPage>
  )
}
