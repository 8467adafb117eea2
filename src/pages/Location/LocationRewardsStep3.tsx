import { analytics } from '../../analytics/analytics'
import { trackPushFailure } from '../../analytics/pushFailure'
import { useAppDispatch } from '../../store/hooks'
import { isPushRuntimePermission, requestPush } from '../../store/location/locationPermissions'
import { UserLeftError } from '../../utils/sameUser'
import { OfferNotificationScene } from './components/OfferScenes'
import { SetupPage } from './components/SetupPage'
import { alertPushRefused } from './locationAlerts'
import { shownStepNumber, useSetupStep } from './useSetupStep'

export function LocationRewardsStep3() {
  const dispatch = useAppDispatch()
  const { isOnboarding, isWorking, isInFront, press, goOn, track } = useSetupStep()

  function trackGrant() {
    if (!isPushRuntimePermission()) return track('Location Rewards Enable Push')
    analytics.track(
      isOnboarding
        ? "Great! Now you'll earn rewards when traveling to qualifying locations!"
        : 'Location rewards enabled!',
    )
  }

  async function allowPush() {
    try {
      if (!(await dispatch(requestPush()))) {
        if (isInFront()) void alertPushRefused()
        return
      }
      trackGrant()
    } catch (failure) {
      if (failure instanceof UserLeftError) return
      // Only a refusal stops the set-up: the status page can repair the rest.
      trackPushFailure('LocationRewardsStep3 - Push Error', failure)
    }
    await goOn('LocationRewardsStep4')
  }

  return (
    <SetupPage
      stepText={`Step ${shownStepNumber(3)}: Look out for these notifications`}
      isWorking={isWorking}
      onContinue={press(allowPush)}
    >
      <OfferNotificationScene />
    </SetupPage>
  )
}
