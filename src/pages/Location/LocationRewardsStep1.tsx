import type { ReactNode } from 'react'
import { PhoneScene } from '../../components/pictures/PhoneScene'
import { useLocationUpdate } from '../../hooks/useLocationUpdate'
import { getPlatformAPILevel, type PlatformAPILevel } from '../../native/permissionChecks'
import { requestLocation } from '../../store/location/locationPermissions'
import { os } from '../../utils/platform'
import { IOSPrompt } from './components/IOSPrompt'
import { SetupPage } from './components/SetupPage'
import { alertLocationRefused, alwaysOption, confirm, consentSuffix } from './locationAlerts'
import { useSetupStep } from './useSetupStep'

const IOS_QUESTION = 'Allow “Zuvi” to use your location?'
const ANDROID_QUESTION = 'Allow Zuvi to access this device’s location?'
const ALL_THE_TIME = ['Allow all the time', 'Allow only while using the app', 'Don’t allow']

const DISCLOSURE =
  'This app collects location data to enable Location Rewards even when the app is closed or not in use. This data ' +
  'is also used to show you ads when your location is detected at a popular location like CVS, Walmart, Target etc.'

type Instruction = { text: string; picture: ReactNode }

const dialog = (rows: string[], press = 0, height = 340) => (
  <PhoneScene title={ANDROID_QUESTION} rows={rows} press={press} height={height} />
)

const IN_TWO_PROMPTS: Instruction = {
  text: 'Step 1: Set Location access to “Allow all the time”',
  picture: (
    <>
      {dialog(['While using the app', 'Only this time', 'Don’t allow'], 0, 260)}
      <PhoneScene kind="list" title="Location permission" rows={ALL_THE_TIME} press={0} height={240} />
    </>
  ),
}

const INSTRUCTIONS: Record<PlatformAPILevel, Instruction> = {
  ios13: {
    text: 'Step 1: Allow Location “While Using App”',
    picture: (
      <IOSPrompt title={IOS_QUESTION} choices={['Allow Once', 'Allow While Using App', 'Don’t Allow']} press={1} />
    ),
  },
  ios12: {
    text: 'Step 1: Share Location “Always Allow”',
    picture: (
      <IOSPrompt title={IOS_QUESTION} choices={['Only While Using the App', 'Always Allow', 'Don’t Allow']} press={1} />
    ),
  },
  android12: IN_TWO_PROMPTS,
  android11: IN_TWO_PROMPTS,
  android10: { text: 'Step 1: Set Location to “Allow all the time”', picture: dialog(ALL_THE_TIME) },
  android9: { text: 'Step 1: Share Location', picture: dialog(['Deny', 'Allow'], 1) },
}

export function LocationRewardsStep1() {
  const { isOnboarding, isWorking, isInFront, refusalButton, press, goOn, skip, track } = useSetupStep()
  const level = getPlatformAPILevel()
  const { text, picture } = INSTRUCTIONS[level]
  useLocationUpdate()

  async function cancel() {
    track('Cancel Location Access Needed')
    if (isOnboarding) await skip()
  }

  async function allow() {
    const agrees =
      os === 'ios' || (await confirm('Location Access Needed', DISCLOSURE + consentSuffix(), { text: 'Grant' }))
    if (!agrees) return cancel()

    if (await requestLocation('locationWhenInUse')) {
      track('Location Rewards Enable Location')
      return goOn(level === 'ios13' ? 'LocationRewardsStep2' : 'LocationRewardsStep3')
    }
    if (!isInFront()) return
    if (!(await alertLocationRefused(`"${alwaysOption()}"`, consentSuffix(), refusalButton))) await cancel()
  }

  return (
    <SetupPage stepText={text} buttonTitle="Allow Location Access" isWorking={isWorking} onContinue={press(allow)}>
      {picture}
    </SetupPage>
  )
}
