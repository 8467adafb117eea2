import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppDispatch } from '../../../store/hooks'
import { sharedStyles } from '../../../theme/sharedStyles'
import { showFlash } from '../../../utils/flash'
import { areNotificationsAllowed, enableNotifications } from '../notifications'

const STILL_OFF = "Notifications are off. You can allow them in your phone's settings."

export function NotificationsButton() {
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const [isEnabled, setEnabled] = useState(false)

  useEffect(() => void areNotificationsAllowed().then((isAllowed) => isAllowed && setEnabled(true)), [])

  async function enable() {
    if (await dispatch(enableNotifications())) setEnabled(true)
    // After one refusal the system shows no prompt, so the button would seem to do nothing.
    else showFlash({ message: STILL_OFF })
  }

  return isEnabled ? (
    // This is a status message, and the white title of a disabled `FormButton` is hard to read.
    <Touchable disabled style={[sharedStyles.disabledButton, styles.enabled]}>
      <CustomText style={[sharedStyles.primaryTitle, sharedStyles.link]}>Notifications Enabled</CustomText>
    </Touchable>
  ) : (
    <FormButton isPrimary title="Enable Notifications" onPress={press(enable)} />
  )
}

const styles = StyleSheet.create({ enabled: { alignItems: 'center', justifyContent: 'center' } })
