import { useEffect, useState } from 'react'
import { FormButton } from '../../../components/buttons/FormButton'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppDispatch } from '../../../store/hooks'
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
    <FormButton isPrimary disabled title="Notifications Enabled" />
  ) : (
    <FormButton isPrimary title="Enable Notifications" onPress={press(enable)} />
  )
}
