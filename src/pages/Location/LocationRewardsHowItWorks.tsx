import { analytics } from '../../analytics/analytics'
import { settings } from '../../api/settings'
import { SmallPrint, SmallPrintLink } from '../../components/text/SmallPrint'
import { openOutside } from '../../native/openInApp'
import { Tracking } from '../../native/Tracking'
import { theme } from '../../theme/theme'
import { os } from '../../utils/platform'
import { HowItWorksSection } from './components/HowItWorksSection'
import { SetupPage } from './components/SetupPage'
import { confirm, openSettings } from './locationAlerts'
import { useSetupStep, useTrackSetupOpened } from './useSetupStep'

const isTrackingAllowed = async () => (await Tracking.trackingStatus().catch(() => undefined)) === 'granted'

export function LocationRewardsHowItWorks() {
  const { isOnboarding, press, goOn } = useSetupStep()
  useTrackSetupOpened()

  async function agree() {
    if (isOnboarding || os === 'android' || (await isTrackingAllowed())) return goOn('LocationRewardsStep1')
    analytics.track('Location Rewards ATT Permission Denied')
    await confirm(
      'App Tracking Permission Required',
      'To enable personalized ads, you need to allow tracking in your device settings.',
      { text: 'Open Settings', onPress: openSettings },
    )
  }

  return (
    <SetupPage
      onContinue={press(agree)}
      smallPrint={
        <SmallPrint style={theme.textStyles.BODY_XS}>
          {'By hitting "Continue", you agree to the collection and use of your precise geolocation for personalized ' +
            'advertising, measurement, analytics, and the purposes described above. This data will also be sold to, ' +
            'and shared with, third parties (e.g., '}
          <SmallPrintLink
            title="Participating Businesses"
            onPress={() => openOutside(settings.participatingBusinessesUrl)}
          />
          {' if you participate in Data Dividends) for these purposes and otherwise pursuant to their own policies ' +
            'or practices. You may change your device or Zuvi settings to restrict access or our sharing of location ' +
            'data, respectively.'}
        </SmallPrint>
      }
    >
      <HowItWorksSection />
    </SetupPage>
  )
}
