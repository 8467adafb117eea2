import { Alert, type AlertButton } from '../../native/Alert'
import { AppSettings } from '../../native/AppSettings'
import { flashFailure } from '../../utils/flash'
import { os } from '../../utils/platform'

const TURN_ON = 'Turn on In Settings'
const COME_BACK = 'Please go to Settings to turn them on and then come back to Zuvi.'

export const openSettings = () => AppSettings.openAppSettings().catch(() => flashFailure())

export const SETTINGS: AlertButton = { text: 'Settings', onPress: openSettings }

/** Shows "Cancel" and one other button, and tells whether the other one was pressed. */
export async function confirm(title: string, message: string, button: AlertButton) {
  const pressed = await Alert.alert(title, message, [{ text: 'Cancel', style: 'cancel' }, button])
  return pressed.text === button.text
}

/** The system's name for location at all times. */
export const alwaysOption = () => (os === 'android' ? 'Allow all the time' : 'Always')

export const consentSuffix = () =>
  ` By hitting "${os === 'android' ? 'Grant' : 'Continue'}", you agree to the collection and use of your precise ` +
  'geolocation for advertising, measurement and analytics. This data will also be sold or shared with trusted ' +
  'third-parties (Participating Businesses) for the purposes listed above, in accordance with our Privacy Policy and ' +
  'your user settings.'

export const alertLocationRefused = (option: string, suffix: string, button: AlertButton) =>
  confirm(
    TURN_ON,
    `To earn Location Rewards, you need to set location access to ${option}. ${COME_BACK}${suffix}`,
    button,
  )

export const alertPushRefused = () =>
  confirm(TURN_ON, `To earn Location Rewards, you need to enable push notifications. ${COME_BACK}`, SETTINGS)
