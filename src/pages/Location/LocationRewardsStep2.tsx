import { analytics } from '../../analytics/analytics'
import { getPlatformAPILevel } from '../../native/permissionChecks'
import { requestLocation } from '../../store/location/locationPermissions'
import { IOSPrompt } from './components/IOSPrompt'
import { SetupPage } from './components/SetupPage'
import { alertLocationRefused } from './locationAlerts'
import { useSetupStep } from './useSetupStep'

/** From iOS 13 on, the first grant covers only the time in which the app is in use. */
export function LocationRewardsStep2() {
  const { isInFront, refusalButton, press, goOn, track } = useSetupStep()

  async function allowAlways() {
    if (getPlatformAPILevel() !== 'ios13') return
    if (await requestLocation('locationAlways')) {
      analytics.track('Location Rewards Grant Always Allow Prompt')
      track('Location Rewards Go To Step 3')
      return goOn('LocationRewardsStep3')
    }
    analytics.track('Location Rewards Dismiss Always Allow Prompt')
    if (isInFront()) await alertLocationRefused('"Always Allow"', ' ', refusalButton)
  }

  return (
    <SetupPage stepText="Change to “Always Allow”" onContinue={press(allowAlways)}>
      <IOSPrompt
        title="Allow “Zuvi” to also use your location even when you are not using the app?"
        choices={['Keep Only While Using', 'Change to Always Allow']}
        press={1}
      />
    </SetupPage>
  )
}
